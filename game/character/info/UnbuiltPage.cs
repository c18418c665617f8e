using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>Stands in for a page of the viewed person that does not exist yet: says so and leads back.</summary>
public abstract class UnbuiltPage(MODE entry) : SQ_CharacterInfo_Base
{
    public override void OnUpdate(MODE mode)
    {
        if (mode != entry)
            return;
        m_CharacterInfo_Common.mode = MODE.DIALOG_LOOP;
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", "この場所には、まだ灯りがともっていません。", center: MessageDialog.Closing("TEXT_OK", SoundManagerCtrl.COMMON_SE_OK, Return));
    }

    /// <summary>To where the player came from; on the page itself "back" then leads to the list.</summary>
    void Return()
    {
        var next = SVO.m_CharacterInfoType switch
        {
            CharacterInfoType.EquipToParty => MODE.CLOSE_GOTO_SQ_PARTY_INIT,
            CharacterInfoType.EquipToQuest => MODE.CLOSE_GOTO_SQ_QUEST_INIT,
            _ => Next(),
        };
        SVO.m_CharacterInfoType = CharacterInfoType.Normal;
        if (!SA.m_ChangeViewLoadingCtrl.IsClose() || SA.m_CommonCanvasCtrl.IsFade2DIn())
            m_CharacterInfo_Common.sceneMovemode = CharacterInfo_State_Scene_MoveMode.SCENE_MOVEMODE_CHARA_INFO;
        m_CharacterInfo_Common.mode = next;
    }

    protected virtual MODE Next() => MODE.CHARACTER_INFO_OPEN_INIT;
}
