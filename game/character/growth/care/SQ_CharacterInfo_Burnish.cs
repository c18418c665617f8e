using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;

namespace Tomoshibi;

/// <summary>The way to where somebody is cared for. After a gift its outcome is known already; else the server is asked.</summary>
public sealed class SQ_CharacterInfo_Burnish : SQ_CharacterInfo_Base
{
    public override void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.CHARA_BURNISH_API_INIT when SVO.m_GiftingResponseVo.chara_after_care is not null: Leave(CharacterInfoType.GiftToBurnish); break;
            case MODE.CHARA_BURNISH_API_INIT: m_CharacterInfo_Common.m_Mode.Call(MODE.CHARA_BURNISH_API_LOOP, CharaProxy.Burnish); break;
            case MODE.CHARA_BURNISH_API_LOOP:
                m_CharacterInfo_Common.m_Mode.Await(CharaProxy.m_Burnish, () => Leave(CharacterInfoType.BurnishToInfo), HandleError);
                break;
        }
    }

    void Leave(CharacterInfoType type)
    {
        SVO.m_CharacterInfoType = type;
        m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_BURNISH;
        m_CharacterInfo_Common.mode = MODE.CLOSE_INIT;
    }

    void HandleError(string code)
    {
        // A lesson goes on without the care.
        var isTaught = SA.m_TutorialManager != null && !SVO.user_data.IsFinishedTutorial(TutorialManager.CATEGORY.CHARAINFO);
        m_CharacterInfo_Common.recoverMode = isTaught ? MODE.TUTORIAL_GIFT_GUIDE_INIT : MODE.INPUT_WAIT_INIT;
        m_CharacterInfo_Common.HandleError(code);
    }
}
