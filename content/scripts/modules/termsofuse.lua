-- The terms of use, where a publisher must have the player's consent before the login.

local ticked = false

local function tick(on)
  ticked = on
  mark_go:SetActive(on)
end

local function agree()
  if not ticked then
    hint_lbl:SetActive(true)
    return
  end
  Preferences.SetInt("TermsOfUse_Consent", 1)
  UIManager.GetInstance():Close(this.Name)
  MsgDispatch.SendMsg(LocalMsgType.LOGINPANEL)
end

function Awake()
  TouchEvents.Of(read_go).Clicked = function()
    tick(not ticked)
    hint_lbl:SetActive(false)
  end
  TouchEvents.Of(agree_go).Clicked = agree
  TouchEvents.Of(leave_go).Clicked = function() Application.Quit() end
end

function Init()
  tick(false)
end
