/*
 * Handles taps, flicks and buttons of the party scene. A handler usually takes the click lock,
 * does its part and sets a mode from which Update goes on; CLICK_INIT makes the scene listen
 * again. Choosing or removing somebody runs Remember, then PartyEdit on the working copy, then
 * Save, and TakeBack undoes the edit if the server refuses. Arrows and flicks both end in Turn,
 * which copies the neighbouring party into the working copy.
 */
using static Tomoshibi.Adx2Const;
using static Tomoshibi.PartyCharaGroupCtrl;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>What the player touches. Whatever starts something locks the rest until it is over.</summary>
public sealed partial class SQ_PartyCtrl
{
    void OnPartyCharaOneButtonCallback(PartyCharaOneCtrl place)
    {
        // The lock is tried last, so a tap that is turned down during a slide doesn't take it and
        // block the next one.
        if (m_PartyCharaGroupCtrl.IsSlide || !m_ClickLock.Take())
            return;
        // CLICK_INIT turns it on again.
        m_PartyCharaGroupCtrl.SetFlickEnabled(false);
        // Kept for the whole exchange: the edit takes its place number from here, and Welcome lets
        // this place speak.
        m_SelectPartyCharaOneCtrl = place;
        m_PartySortAbleCharaList.SetCompareOriginCharaVO(place.m_CharaVO);
        m_PartySortAbleCharaList.SetSelectedCharaId(place.m_CharaVO?.chara_id ?? "");
        Begin(MODE.CHAR_GROUP_CLOSE_INIT, "PARTY_CLICK_CHANGE_CHARA", place);
    }

    void OnPartyCharaOneSkillButtonCallback(PartyCharaOneCtrl place)
    {
        if (m_PartyCharaGroupCtrl.IsSlide || place.m_CharaVO is not { } chara || !m_ClickLock.Take())
            return;
        CharacterInfoArrival.Person(chara.chara_id, CharacterInfoType.EquipToParty);
        // TakeParties looks this number up, so the player comes back to the same party.
        SVO.m_TransratePartyNo = m_CurrentPartyVO.party_no;
        Begin(MODE.GO_TO_SQ_CHARA_INFO_INIT, "PARTY_CLICK_CHANGE_SKILL", place);
    }

    void Begin(MODE mode, string noted, PartyCharaOneCtrl place)
    {
        StopVoice();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        SA.m_HadoopLogManager.Add(noted, "party_no", PartyNo, "chara_id", place.m_CharaVO?.chara_id ?? "");
        m_Mode.Change(mode);
    }

    void OnPartyIconClickCallback(cCharaIconCtrl icon)
    {
        if (!m_ClickLock.Take())
            return;
        // Has to come before the edit, or FadeOut would compare the new party with itself and find
        // no change.
        exchange.Remember(m_CurrentPartyVO);
        if (!OnSetPartyCallback(icon))
            return;
        Acknowledge();
        Save();
        // Comes after Acknowledge, which unloads the voices. The save in Update waits until this
        // has loaded. CharaVO can't be null here, since Put refuses null.
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_KEY, icon.CharaVO!.voice_key_id);
    }

    /// <summary>False when the party doesn't allow it; the player is told.</summary>
    bool OnSetPartyCallback(cCharaIconCtrl icon)
    {
        // The working copy changes before the server has answered; TakeBack puts it right if the
        // answer is no.
        var refusal = PartyEdit.Put(m_CurrentPartyVO, m_SelectPartyCharaOneCtrl.m_Index, icon.CharaVO);
        if (refusal == PartyEdit.SameOrigin)
            ShowSelectedSameOriginChara();
        else if (refusal is not null)
            Refuse("PARTY_CHANGE_DIALOG_TITLE", refusal, "TEXT_OK");
        return refusal is null;
    }

    void OnPartyRemoveCallback(cCharaIconCtrl icon)
    {
        if (!m_ClickLock.Take())
            return;
        exchange.Remember(m_CurrentPartyVO);
        OnSetPartyRemoveButtonCallback();
    }

    void OnSetPartyRemoveButtonCallback()
    {
        // A refusal leaves the party unchanged, and closing the dialog returns to CLICK_INIT
        // without a save.
        var refusal = PartyEdit.Remove(m_CurrentPartyVO, m_SelectPartyCharaOneCtrl.m_Index);
        Acknowledge();
        if (refusal is not null)
            Refuse("PARTY_REMOVE_DIALOG_TITLE", refusal, "TEXT_CONFIRMATION");
        else
            Save();
    }

    void Acknowledge()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        m_PartyCharaGroupCtrl.UpdateHeader(m_CurrentPartyVO);
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
    }

    /// <summary>Waits for the voice first, and the player sees that too.</summary>
    void Save()
    {
        // Makes the party play its fades when it is shown again after the list has closed.
        exchange.m_IsChangeChara = true;
        SA.m_APILoadingCtrl.OpenRq();
        m_Mode.Change(MODE.PARTY_SET_PARTY_API_INIT);
    }

    /// <summary>The server's word counts.</summary>
    void TakeBack()
    {
        // Without this the party would fade figures for a change that was undone.
        exchange.m_IsChangeChara = false;
        UpdatePrivateParty(PartyListVO.GetPartyVoByPartyNo(m_CurrentPartyVO.party_no)!);
        m_PartyCharaGroupCtrl.UpdateHeader(m_CurrentPartyVO);
    }

    void ShowSelectedSameOriginChara() => Refuse("", PartyEdit.SameOrigin, "TEXT_OK");

    void Refuse([TextKey] string titleKey, [TextKey] string messageKey, [TextKey(From = TextSource.Either)] string buttonKey) =>
        MessageDialog.Open(CommonDialogCtrl.TYPE_ERROR, titleKey.Length == 0 ? "" : text_mast_Proxy.Get_string(titleKey),
            text_mast_Proxy.Get_string(messageKey), center: MessageDialog.Closing(buttonKey, COMMON_SE_OK, () => m_Mode.Change(MODE.CLICK_INIT)));

    void OnArrowLeftButtonCallback()
    {
        if (m_ClickLock.Take())
            Turn(PartyListVO.GetPrevPartyVO, SLIDE_MODE.RIGHT_OUT);
    }

    void OnArrowRightButtonCallback()
    {
        if (m_ClickLock.Take())
            Turn(PartyListVO.GetNextPartyVO, SLIDE_MODE.LEFT_OUT);
    }

    /// <summary>
    /// A flick to the left, such as X = -30, shows the next party like the right arrow; with X = 0
    /// nothing happens. The arrow handlers take the lock, so it isn't taken here.
    /// </summary>
    void OnCallbackFlick(Vector2 delta)
    {
        if (delta.X < 0f)
            OnArrowRightButtonCallback();
        else if (delta.X > 0f)
            OnArrowLeftButtonCallback();
    }

    void Turn(Func<PartyVO, PartyVO> neighbour, SLIDE_MODE slide)
    {
        // PARTY_GROUP_SLIDE_LOOP takes the mask off when the slide is complete.
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        // The neighbour is found with IndexOf, so it needs the list's own object and not the
        // working copy. It wraps round: of 5 parties, the one after index 4 is (4 + 1) % 5 = 0.
        UpdatePrivateParty(neighbour(PartyListVO.GetPartyVoByPartyNo(m_CurrentPartyVO.party_no)!));
        m_PartyCharaGroupCtrl.SetSlide(m_CurrentPartyVO, slide);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_PAGE_CHANGE);
        StopVoice();
        m_Mode.Change(MODE.PARTY_GROUP_SLIDE_LOOP);
    }

    void OnSetIndex() => m_PartySetCtrl.SetIndex(PartyListVO.GetPartyIndex(m_CurrentPartyVO.party_no));

    void OnSortButtonCallback() => page.Take(COMMON_SE_OK, MODE.SORT_DIALOG_OPEN_INIT);
    void SortDialog_OnReturnButtonCallback() => page.Take(COMMON_SE_CANCEL, MODE.SORT_DIALOG_CLOSE_INIT);

    /// <summary>The list is sorted already.</summary>
    void SortDialog_OnDecesionButtonCallback()
    {
        CharaProxy.SaveCharaSortVO(SortableCharaListType.PARTY);
        page.Take(COMMON_SE_OK, MODE.SORT_DIALOG_CLOSE_INIT);
    }

    void SwitchOrder(int order)
    {
        // The lock is looked at but not taken: sorting is done within this call and no mode
        // follows that would release it.
        if (m_ClickLock.IsOn)
            return;
        m_PartySortAbleCharaList.GetCharaSortVO().m_SortOrderMode = order;
        CharaProxy.SaveCharaSortVO(SortableCharaListType.PARTY);
        m_PartySortAbleCharaList.Sort();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
    }

    /// <summary>From the list back to the party, from there out of the scene.</summary>
    void OnReturnButtonClickCallback() => page.Take(COMMON_SE_CANCEL, () =>
    {
        if (m_SceneMovemode == SCENE_MOVEMODE_PARTY_LIST)
        {
            m_Mode.Change(MODE.CHAR_LIST_CLOSE_INIT);
            return;
        }
        StopVoice();
        exits.Leave(m_CurrentPartyVO);
    });

    /// <summary>
    /// While the list of people is open the second argument is false, so the menu opens without
    /// saving the first choice.
    /// </summary>
    void CallbackCommonMenu() => exits.OpenMenu(m_CurrentPartyVO, m_SceneMovemode == SCENE_MOVEMODE_CLOSE);

    static void StopVoice()
    {
        if (SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            SA.m_SoundManagerCtrl.StopVoice(VOICE_PLAY_KEY);
    }
}
