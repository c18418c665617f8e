/*
 * Plays the change of figures after a party was edited, as steps that the scene's Update calls in
 * turn: FadeOut, Replace, FadeIn, Welcome. Remember has to run before the edit, because FadeOut
 * finds the changed places by comparing the remembered ids with the new ones. The later steps work
 * on that same list, and each step ends by setting the mode that waits for it.
 */
using static Tomoshibi.SQ_PartyCtrl.MODE;

namespace Tomoshibi;

/// <summary>Whoever has left a party fades out of its picture, whoever has joined fades in and says a word.</summary>
sealed class PartyExchange(SceneModes<SQ_PartyCtrl.MODE> m_Mode, PartyCharaGroupCtrl m_PartyCharaGroupCtrl, Action speak)
{
    readonly PartyVO m_PrevPartyVO = new();
    /// <summary>By place; null where nobody has changed.</summary>
    PartyCharaOneCtrl?[] m_ChangedCharaList = [];

    /// <summary>The picture still shows the party as it was.</summary>
    public bool m_IsChangeChara { get; set; }
    /// <summary>
    /// True at once when no changed place has a figure, so filling an empty place doesn't hold up
    /// the scene.
    /// </summary>
    public bool IsFadeFinished => WithFigures.All(static place => place.IsFadeFinished());

    IEnumerable<PartyCharaOneCtrl> Changed => m_ChangedCharaList.OfType<PartyCharaOneCtrl>();
    /// <summary>
    /// Evaluated anew at each use, so after Replace it goes by the figures that are there then.
    /// </summary>
    IEnumerable<PartyCharaOneCtrl> WithFigures => Changed.Where(static place => place.GetMiniCharaGameObject() != null);

    public void Remember(PartyVO party) => m_PrevPartyVO.Copy(party);

    public void FadeOut(PartyVO party)
    {
        var (before, after) = (m_PrevPartyVO.Ids, party.Ids);
        // Compares place by place: a swap of 0 and 2 marks both and leaves null at 1.
        m_ChangedCharaList = [.. after.Select((member, place) => member.Id == before[place].Id ? null : m_PartyCharaGroupCtrl.GetCharaOneCtrlByIndex(place))];
        foreach (var place in Changed)
            place.SetIgnoreCanvasGroups(!after[place.m_Index].Id.IsNullOrNullStringOrEmpty());
        foreach (var place in WithFigures)
        {
            place.StopParticle();
            place.FadeOut();
        }
        m_Mode.Change(REMOVE_CHARA_FADE_OUT_LOOP);
    }

    public void Replace(PartyVO party, QuestVO? quest)
    {
        foreach (var place in Changed)
        {
            place.MakeUpdate(party.GetByInex(place.m_Index), quest, false);
            // The leader's place is judged by the new party, the others by the remembered one.
            place.SetIgnoreCanvasGroups(!(place.m_IsLeader ? party : m_PrevPartyVO).Ids[place.m_Index].Id.IsNullOrNullStringOrEmpty());
        }
        m_Mode.Change(CHANGE_CHARA_LOOP);
    }

    public void FadeIn()
    {
        foreach (var place in WithFigures)
        {
            place.StopParticle();
            place.SetActiveMiniChara(true);
            place.FadeIn();
        }
        m_Mode.Change(ADD_CHARA_FADE_IN_LOOP);
    }

    public void Welcome(PartyCharaOneCtrl chosen)
    {
        // Otherwise the next opening of the party would play the fades again.
        m_IsChangeChara = false;
        if (chosen.m_CharaVO is not null)
        {
            chosen.PlayParticle();
            speak();
        }
        m_Mode.Change(CLICK_INIT);
    }
}
