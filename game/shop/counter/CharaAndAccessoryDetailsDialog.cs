/*
 * Shows one offer of the exchange counter in detail: its goods type picks the title and the kind
 * of content, and m_Content draws it. SetExchangeItem fills the dialog, and the content then calls
 * back for the voice and resonance buttons. A voice is loaded only when it is asked for, and
 * m_LoadedVoiceCharaId remembers whose it is. The resonance dialog is made at its first use and
 * reused later.
 */
using static Tomoshibi.ExchangerVO;
using static Tomoshibi.GachaCharaContentCtrl;

namespace Tomoshibi;

/// <summary>Somebody, a skill or a piece of equipment on offer, closely looked at; with a word to listen to.</summary>
public sealed class CharaAndAccessoryDetailsDialog : StandardDialogCtrl
{
    const string VOICE_KEY = "exchange_character";

    [Wired] Text m_DialogTitle = null!;
    [Wired] GachaInfoContentParentCtrl m_Content = null!;
    [Wired] Node m_ResonanceLayer = null!;

    string m_LoadedVoiceCharaId = "";
    ResonanceBuffDialogCtrl? m_ResonanceBuffDialogCtrl;

    protected override void Awake()
    {
        base.Awake();
        m_Content.SetLvMaxNote(text_mast_Proxy.Get_string("GACHA_INFO_LV_MAX_NOTE"));
        m_Content.SetVoiceButtonCallback(OnVoiceButtonCallback);
        m_Content.SetOnResonanceButtonCallback(OnClickResonanceConfirmDialogOpenButton);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
    }

    public void SetExchangeItem(ExchangerVO offer)
    {
        var (kind, title) = offer.goods_type switch
        {
            GoodsType.ski => (ContentType.Skill, text_mast_Proxy.Get_string("DETAILS_CONFIRM_DIALOG_SKILL_TITLE_TEXT")),
            GoodsType.acc => (ContentType.Equip, text_mast_Proxy.Get_string("DETAILS_CONFIRM_DIALOG_EQUIP_TITLE_TEXT")),
            _ => (ContentType.Chara, text_mast_Proxy.Get_string("CHARACTER_INFO_TOP")),
        };
        m_DialogTitle.Value = title;
        // A ticket's offer is described by its character, so "H:" and the chara_id stand in for
        // goods_info: a chara_id of 12 gives "H:12".
        m_Content.SetParameterContent(kind, offer is CharaSurpriseTicketExchangerVO ticket ? $"H:{ticket.chara_id}" : offer.goods_info,
            game_const_mast_Proxy.Get_float("GACHA_INFO_CHARA_CONTENT_HEIGHT"));
        // Forgets whose voice was loaded, so the first tap after a new offer loads again, even for
        // the same character.
        m_LoadedVoiceCharaId = "";
    }

    void OnVoiceButtonCallback(string charaId, Action onPlay)
    {
        if (!IsOpen())
            return;
        SA.m_SoundManagerCtrl.StopAllVoice();
        if (m_LoadedVoiceCharaId == charaId)
        {
            // The id is set when loading begins, so a match alone doesn't mean that the voice is
            // there. A tap during loading plays nothing.
            if (!SA.m_SoundManagerCtrl.m_IsLoading)
                onPlay();
            return;
        }
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        m_LoadedVoiceCharaId = charaId;
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_KEY, charaId, () =>
        {
            // Loading may end after the dialog has been closed or destroyed, or after another
            // character or offer took over the id; then nothing is played.
            if (this != null && IsOpen() && m_LoadedVoiceCharaId == charaId)
                onPlay();
        });
    }

    void OnClickResonanceConfirmDialogOpenButton(List<accessory_resonance_mast_VO> rows)
    {
        if (m_ResonanceBuffDialogCtrl == null)
        {
            m_ResonanceBuffDialogCtrl = ResonanceBuffDialogCtrl.Load(m_ResonanceLayer);
            m_ResonanceBuffDialogCtrl.SetOnCloseButtonCallback(OnClickResonanceConfirmDialogCloseButton);
        }
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        m_ResonanceBuffDialogCtrl.Init(rows, true);
        m_ResonanceBuffDialogCtrl.OpenRq();
    }

    void OnClickResonanceConfirmDialogCloseButton()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        m_ResonanceBuffDialogCtrl!.CloseRq();
    }
}
