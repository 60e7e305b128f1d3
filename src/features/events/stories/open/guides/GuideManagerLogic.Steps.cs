namespace LogicLibrary;

public partial class GuideManagerLogic
{
    /// <summary>Functions, and the steps of their guides: the function followed by two digits.</summary>
    public enum GuideIdentify
    {
        GuideUnlockSkill = 103600, GuideUnlockSkill_1 = 1063, GuideUnlockSkill_2 = 1064, GuideUnlockSkill_3 = 1065,
        GuideUnlockSkill_4 = 1066, GuideUnlockSkillGod = 1188, GuideUnlockBag = 1041, GuideUnlockCharacter = 1034, GuideUnlockPet = 1087,
        GuideUnlockMount = 1235, GuideUnlockAstrology = 1138, GuideUnlockAlchemy = 1046, GuideUnlockReborn = 1137,
        GuideUnlockGuild = 1058, GuideUnlockUpgrade = 1048, GuideUnlockWing = 1037, GuideUnlockArtifact = 1029, GuideUnlockMarry = 1167,
        GuideUnlockStone = 1054, GuideUnlockFashion = 1035, GuideUnlockXianMai = 1240, GuideAchievement = 1312, GuideTitle = 1061,
        GuideMingJiang = 2218, GuideGongMing = 116800, GuideWing = 1234, GuideMeiRen = 1314, GuideQunYing = 1315, GuideLongMai = 1316,
        GuideShenShou = 1317, GuideBaoQi = 1318, GuideChongWu = 1319, GuideShenBing = 221701, GuideUnlockAchieveTarget = 1060,
        GuideUnlockCrossServer = 1008, GuideUnlockBoss = 1009, GuideUnlockActivity = 999, GuideUnlockWelfare = 1031,
        GuideUnlockRank = 1059, GuideUnlockAuctionBuy = 1160, GuideUnlockDaily = 1072, GuideUnlockExchange = 1033,
        GuideUnlockCopy = 1131, GuideUnlockMatch = 1203, GuideBoss = 1236, GuideUpgradeLotter = 1330, GuideWonderfulActivity = 1331,
        GuideComeBack = 1333, GuideUnlockRewardTask = 1109, GuideUnlockGodSkillNotice = 1232, GuideGodSkillPanel = 1177,
        TitleHeadIcon = 106101, TitleBtn = 106102, TitleActiveBtn = 106103, TitleClose = 106104, TitleCloseRoleMsg = 106105,
        ShopPanelIcon = 122701, ShopPanelItemBtn = 122702, ShopPanelBuyBtn = 122703, ShopPanelClose = 122704, EquipUpHeadIcon = 10480101,
        EquipUpRoleMsgBtn = 10480102, EquipUpLvUpBtn = 10480103, EquipUpCloseEquip = 10480104, EquipUpCloseRoleMsg = 10480105,
        EquipComposeHeadIcon = 10480201, EquipComposeRoleMsgBtn = 10480202, EquipComposeTagBtn = 10480203,
        EquipComposeOneKeySelBtn = 10480204, EquipComposeNowBtn = 10480205, EquipCompareCloseBtn = 10480206,
        EquipCompareCloseRoleMsg = 10480207, GuideGodSkillBtn = 117701, GuideGodSkillGotoOperateBtn = 117702,
        GuideGodSkillOperateBtn = 117703, GuidePet = 108701, GuidePetItemClick = 108702, GuidePetInLevel = 108703,
        GuidePetEquipInClose = 108704, GuidePetInClose = 108705, GuideEquipUpgrade = 107501, GuideEquipUpgradeInUpgrade = 107502,
        GuideEquipUpgradeInClose = 107503, GuideTarget = 108601, GuideTargetInRightItemGet = 108602, GuideTargetInClose = 108603,
        GuideExperienceSelf = 100401, GuideExperienceSelfInDreamChallenge = 100402, GuideExperienceTeam = 100301,
        GuideExperienceTeamInRight = 100302, GuideExperienceTeamInAncientBlood = 100303, GuideBossPerson = 117901,
        GuideBossPersonInRight = 117902, GuideBossPersionInChallenge = 117903, GuideSecretBoss = 1104,
        GuideSecretBossChallengeBtn = 110403, GuideSupremeBoss = 123602, GuideSupremeBossChallengeBtn = 12360203, GuideWorldBoss = 1103,
        GuideWorldBossChallengeBtn = 110303, GuideCopyMaterial = 100201, GuideCopyMaterialDailyItem = 100202,
        GuideCopyMaterialInItemChallenge = 100203, GuideCopyStoryInChallenge = 100101, GuideStoryLineDebris = 9527023,
        GuideStoryLineOpenPanel = 127, GuideStoryLineInlay = 140001, GuideStoryLineClose = 140002, GuideStoryLineSelectItemOne = 130001,
        GuideStoryLineInChallengeTwo = 130002, GuideStoryLineSelectItemThree = 130003, GuideStoryLineInChallengeFour = 130004,
        GuideStoryLineSelectItemFive = 130005, GuideStoryLineSelectItemSix = 130006, GuideStoryLineSelectItemSeven = 130007,
        GuideStoryLineSelectItemEight = 130008, GuideStoryLineSelectItemNine = 130009, GuideStoryLineInChallenge = 130010,
        GuideStoryLineInClose = 130011, GuideArena = 101001, GuideArenaDailyItem = 101002, GuideArenaInItemChallenge = 101003,
        GuideRewardTask = 110901, GuideExperienceSelfInTowerChallenge = 117001, GuideAstrologyInItem = 113901,
        GuideAstrologyInTipTakeOn = 113902, GuideAstrologyInClose = 113903, GuideEquipAdvance = 105101, GuideEquipAdvanceClose = 105102,
        GuideSociality = 105501, GuideSocialityInAddFriend = 105502, GuideRebornInCommit = 113701, GuideRebornInChallenge = 113702,
        GlodCopy = 113101, GlodCopyChallenge = 113102, GuideExperienceSelfInPalaceChallenge = 117101, GuideFlyShoes = 999999999,
        GuidePanelPet = 1087, GuidePanelUpgrade = 1075, GuidePanelTarget = 1086, GuidePanelDream = 1004, GuidePanelAncientBlood = 1003,
        GuidePanelBossPersion = 1179, GuidePanelMaterial = 1002, GuidePanelArena = 1010, GuidePanelTower = 1170, GuidePanelPalace = 1171,
        GuidePanelAstrology = 1139, GuidePanelEquipAdvance = 1051, GuidePanelStory = 1001, GuidePanelSociality = 1055,
        GuidePanelReborn = 1137, GuideStoryLine = 1300, GuidePanelVipExpreience = 993, GuidePanelMarryPreview = 1228,
        GuidePanelGodSkillNotice = 1232, Part = 0,
    }

    /// <summary>What a step does.</summary>
    public enum GuideType
    {
        None,
        Unlock,
        Tip,
        OpenPanel,
    }

    /// <summary>Where the thing lies that a bubble belongs to: the bubble stands on the other side.</summary>
    public enum GuideTipType
    {
        LeftTop = 1,
        RightTop,
        LeftDown,
        RightDown,
    }
}
