/*
 * Fills the row of cards and the strength, name and skills around it. Make does all of this at
 * once, while a turning page splits it: MakeInfo writes the texts, and MakeMiniChara later adds
 * the figures that IsLoaded waits for. Make stores the event type first, since the layout, the
 * name and the cards depend on it, and the page methods go on using it. The layout, the strength
 * and the figures are shared with the Make for a room.
 */
using System.Globalization;
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>Everybody who will go, side by side, with what the party can do together.</summary>
public sealed partial class QuestPartyRootCtrl : Component
{
    /// <summary>
    /// The order is that of the cards and of AddCharaList; all three have to change together, with
    /// the helper at the end.
    /// </summary>
    public enum CharaIndex { LEADER, SUB1, SUB2, HELPER }

    const int NORMAL_PADING_LEFT = 72;
    /// <summary>In a room the words to say stand at the left edge.</summary>
    const float RoomForWords = 68f;
    /// <summary>... and below the people how ready each of them is; the strength of all gives way to the heads.</summary>
    static readonly Vector2 RoomForPhases = new(0f, 26f), RoomForHeads = new(-581f, 91f);
    const float NORMAL_LAYOUT_SPACING = 65f, COOP_LAYOUT_SPACING = 160f, CONTINUAL_BATTLE_ROOM_LAYOUT_SPACING = 100f;

    /// <summary>By <see cref="CharaIndex"/>.</summary>
    [Wired] QuestPartyCharaCtrl[] m_QuestPartyCharaCtrl = [];
    [Wired] Text m_PartyName = null!;
    [Wired] Node m_TotalStrengthObj = null!;
    [Wired] Text m_TotalStrength = null!;
    [Wired] HorizontalLayout m_RootLayout = null!;
    [Wired] Node m_Skills = null!;
    string m_EventType = "";
    /// <summary>
    /// The places from before the first SetLayout. Offsets are added to these and not to the
    /// current ones, so switching between room and party does not add them up.
    /// </summary>
    float? m_SkillsLeft;
    Vector2? m_CardsPlace, m_StrengthPlace;

    /// <summary>The helper's place offers to choose somebody.</summary>
    public bool IsHelperSelect { get; set; } = true;
    public bool IsPvp => CoopPartyVO.IsOsd(m_EventType);

    QuestPartyCharaCtrl HelperCard => m_QuestPartyCharaCtrl[^1];

    public void Make(PartyVO a_PartyVO, HelperVO? a_HelperVO, string a_EventType, QuestVO a_QuestVO, Action<int>? callbackOnChangeSkillArea)
    {
        m_EventType = a_EventType;
        SetLayout(false);
        ShowPartyOf(a_PartyVO, a_HelperVO);
        m_PartyName.Value = NameOf(a_PartyVO, a_QuestVO);
        UpdatePartyCharacterInfo(AddCharaList(a_PartyVO, a_HelperVO), a_QuestVO);
        foreach (var card in m_QuestPartyCharaCtrl)
            card.SetOnChangeEquipButtonClickCallback(callbackOnChangeSkillArea);
        // An empty list hides the coin total that a race may have left on the screen.
        ShowTotalCoin([]);
    }

    /// <summary>While a page turns: all but the figures, which would make it stumble.</summary>
    public void MakeInfo(PartyVO a_PartyVO, HelperVO? a_HelperVO, QuestVO a_QuestVO)
    {
        ShowPartyOf(a_PartyVO, a_HelperVO);
        m_PartyName.Value = GetPartyName(a_PartyVO.party_no);
        // Empty places are made too, or a card would keep a member of the page before.
        foreach (var (i, chara) in AddCharaList(a_PartyVO, a_HelperVO).Index())
            MakeCard(i, chara, a_QuestVO);
    }

    /// <summary>
    /// Expects MakeInfo to have run for the same party: it adds only figures and marks, and leaves
    /// empty places alone.
    /// </summary>
    public void MakeMiniChara(PartyVO a_PartyVO, HelperVO? a_HelperVO, QuestVO a_QuestVO)
    {
        foreach (var (i, chara) in AddCharaList(a_PartyVO, a_HelperVO).Index())
            if (chara is not null)
                SetCommonCharacterInfo(i, chara, a_QuestVO);
    }

    /// <summary>Hidden places count too.</summary>
    public bool IsLoaded() => Array.TrueForAll(m_QuestPartyCharaCtrl, static card => card.IsLoaded());

    public static string GetPartyName(int index) => PartyCharaGroupStatusCtrl.GetPartyName(index);

    public void SetOnCharaSelectButtonClickCallback(Action<int>? callback)
    {
        foreach (var card in m_QuestPartyCharaCtrl)
            card.SetOnCharaSelectButtonClickCallback(callback);
    }

    public void SetActiveFromExclamationMark(int index, bool isActive)
    {
        // An index beyond the cards is ignored, so a caller may count by the size of a party.
        if (index < m_QuestPartyCharaCtrl.Length)
            m_QuestPartyCharaCtrl[index].SetActiveFromExclamationMark(isActive);
    }

    public void SetActiveFromAllExclamationMark(bool isActive)
    {
        foreach (var card in m_QuestPartyCharaCtrl)
            card.SetActiveFromExclamationMark(isActive);
    }

    /// <summary>
    /// A guest character leaves the name empty, before all else. Other events show the party's own
    /// name; a continual battle room has a fixed one, except in the prologue, which takes the name
    /// for 0.
    /// </summary>
    string NameOf(PartyVO party, QuestVO quest)
    {
        if (!quest.GetGuestCharaId().IsNullOrNullStringOrEmpty())
            return "";
        if (m_EventType != EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT)
            return GetPartyName(party.party_no);
        return quest.IsPrologueChapter() ? GetPartyName(0) : text_mast_Proxy.Get_string("CONTINUAL_BATTLE_ROOM_PARTY_NAME");
    }

    /// <summary>The leader and the two others, and the helper at the end.</summary>
    static CharaVO?[] AddCharaList(PartyVO party, HelperVO? helper)
    {
        // The mark is written to the characters themselves, so the two others are set to false as
        // well: one of them may still carry it from leading. Empty places are skipped, and the
        // helper keeps what he has.
        party.leader_chara?.IsLeader = true;
        party.sub1_chara?.IsLeader = false;
        party.sub2_chara?.IsLeader = false;
        return [party.leader_chara, party.sub1_chara, party.sub2_chara, helper?.m_HelperChara];
    }

    void SetLayout(bool isCoop)
    {
        var isRoom = m_EventType == EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT;
        // Neither a room nor a continual battle room has a place for a helper. His card is only
        // hidden, and still gets its data.
        HelperCard.Node.Active = !isCoop && !isRoom;
        // The left edge is read once and reused: from 10 a room gives 78, a party 10 again, and
        // the next room 78, not 146.
        m_Skills.OffsetMin = m_Skills.OffsetMin with { X = (m_SkillsLeft ??= m_Skills.OffsetMin.X) + (isCoop ? RoomForWords : 0f) };
        Shift(m_RootLayout.Node, ref m_CardsPlace, isCoop, RoomForPhases);
        Shift(m_TotalStrengthObj, ref m_StrengthPlace, isCoop, RoomForHeads);
        // A room of players comes before the event type: its wide spacing applies even in a
        // continual battle room.
        m_RootLayout.Spacing = isCoop ? COOP_LAYOUT_SPACING : isRoom ? CONTINUAL_BATTLE_ROOM_LAYOUT_SPACING : NORMAL_LAYOUT_SPACING;
        m_RootLayout.Align = isCoop || isRoom ? TextPlace.MiddleCenter : TextPlace.MiddleLeft;
        m_RootLayout.Padding = new(isCoop || isRoom ? 0f : NORMAL_PADING_LEFT, 0f, 0f, 0f);
    }

    /// <summary>
    /// Stores the place on the first call and then always starts from it. A part at height 0 moved
    /// by 26 stays at 26 however often a room is made, and returns to 0 for a party.
    /// </summary>
    static void Shift(Node part, ref Vector2? place, bool isAway, Vector2 by) =>
        part.AnchoredPosition = (place ??= part.AnchoredPosition) + (isAway ? by : Vector2.Zero);

    void ShowPartyOf(PartyVO party, HelperVO? helper)
    {
        ShowSkills(party.leader_chara, helper);
        ShowStrength(party.TotalStrength);
    }

    void ShowStrength(int strength)
    {
        // Switched on each time, because a race or trial hides it and the next party needs it
        // again.
        m_TotalStrengthObj.Active = true;
        m_TotalStrength.Value = strength.ToString(CultureInfo.InvariantCulture);
    }

    void UpdatePartyCharacterInfo(CharaVO?[] charaList, QuestVO quest)
    {
        // An empty place still gets its card made, but has no character from which to take a
        // figure.
        foreach (var (i, chara) in charaList.Index())
        {
            MakeCard(i, chara, quest);
            if (chara is not null)
                SetCommonCharacterInfo(i, chara, quest);
        }
    }

    void MakeCard(int i, CharaVO? chara, QuestVO quest) =>
        m_QuestPartyCharaCtrl[i].MakeInfo(i, chara, m_EventType, quest.IsPrologueChapter(), i == (int)CharaIndex.HELPER, IsHelperSelect);

    /// <summary>The figure and the marks of whoever the quest makes of him. A helper bears none.</summary>
    void SetCommonCharacterInfo(int i, CharaVO chara, QuestVO? quest)
    {
        // The quest may put somebody else in the character's place, so the figure is looked up by
        // look.Id and not by the character's own id.
        var (look, card, isHelper) = (QuestLook.Of(chara, quest), m_QuestPartyCharaCtrl[i], i == (int)CharaIndex.HELPER);
        // An id without a row gives an empty file name instead of failing here.
        card.MakeMiniCharaByIdAndFileName(i, look.Id, chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(look.Id)?.minichara_filename_normal ?? "");
        card.SpecialEffectDisp(look.HasSpecialEffect && !isHelper);
        card.LimitQuestIconDisp(look.IsUnfit && !isHelper);
    }
}
