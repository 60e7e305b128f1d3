-- GlobalData is where scripts keep what they know of the character; it is empty again when he leaves the world.

local function forget() _G.GlobalData = {} end

function Awake()
  _G.GlobalData = GlobalData or {}
  MsgDispatch.AddListener(LocalMsgType.ResetGameData, forget)
end

function OnDestroy()
  MsgDispatch.RemoveListener(LocalMsgType.ResetGameData, forget)
end
