/*
 * Holds three places, each with a character id, a group id and the character itself. Code that
 * changes a party takes the array from Ids, edits it, assigns it back and then calls SetReference,
 * which looks up the three people by id. Until that call the people are still the former ones.
 * Parties for the tutorial, the prologue and a trial create their own guests instead of looking
 * them up.
 */
namespace Tomoshibi;

/// <summary>A leader and two others. The ids are the truth; the people are looked up by them.</summary>
public partial class PartyVO
{
    public const int MAX_CHARA_NUM = 3;
    public const int CONTINUAL_BATTLE_ROOM_PARTY_NO = 10;
    public const int TRIAL_PARTY_NO = 999;
    const int ProloguePartyNo = 1;

    [Answered] public int party_no;
    [Answered] public string leader_chara_id = "";
    [Answered] public string leader_chara_group_id = "";
    [Answered] public string sub1_chara_id = "";
    [Answered] public string sub1_chara_group_id = "";
    [Answered] public string sub2_chara_id = "";
    [Answered] public string sub2_chara_group_id = "";
    public CharaVO? leader_chara;
    public CharaVO? sub1_chara;
    public CharaVO? sub2_chara;

    public PartyVO()
    {
    }

    /// <summary>The party that a stage of the tutorial brings along.</summary>
    public PartyVO(tutorial_party_mast_VO row)
    {
        (leader_chara_id, leader_chara_group_id, leader_chara) = Guest(row.chara1_id, row.chara1_lv, row.CreateChara1Slots());
        (sub1_chara_id, sub1_chara_group_id, sub1_chara) = Guest(row.chara2_id, row.chara2_lv, row.CreateChara2Slots());
        (sub2_chara_id, sub2_chara_group_id, sub2_chara) = Guest(row.chara3_id, row.chara3_lv, row.CreateChara3Slots());
    }

    /// <summary>One guest to be tried out.</summary>
    public PartyVO(string charaId)
    {
        // Set before the check, so an empty id gives an empty party that still carries the trial
        // number.
        party_no = TRIAL_PARTY_NO;
        if (charaId.IsNullOrNullStringOrEmpty())
            return;
        leader_chara = new();
        leader_chara.SetupForTrialQuest(charaId);
        (leader_chara_id, leader_chara_group_id) = (charaId, leader_chara.chara_group_id);
    }

    /// <summary>
    /// An empty place counts as 0.
    /// </summary>
    public int TotalStrength => (leader_chara?.current_total ?? 0) + (sub1_chara?.current_total ?? 0) + (sub2_chara?.current_total ?? 0);

    public static PartyVO CreatePrologueParty(tutorial_party_mast_VO row)
    {
        // The constructor leaves the number at 0; the initializer sets it afterwards.
        var party = new PartyVO(row) { party_no = ProloguePartyNo };
        foreach (var member in (CharaVO?[])[party.leader_chara, party.sub1_chara, party.sub2_chara])
            if (member is not null)
                SetPrologueChara(member);
        return party;
    }

    /// <summary>Who is stronger than a first meeting allows has risen in rank.</summary>
    public static void SetPrologueChara(CharaVO character)
    {
        // Without a master row the character keeps its max_level.
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(character.chara_id) is not { } row)
            return;
        // With lv_default 40, level 35 gets a maximum of 40, while level 45 gets 40 plus
        // PROLOGUE_ADD_CHARA_RANK times lv_per_maxlimit.
        character.max_level = (int)row.lv_default;
        if (character.max_level < character.level)
            character.max_level = (int)(row.lv_default + OutGameConst.PROLOGUE_ADD_CHARA_RANK * row.lv_per_maxlimit);
    }

    /// <summary>
    /// Copying a new party also sets the number back to 0.
    /// </summary>
    public void Clear() => Copy(new());

    /// <summary>
    /// The places become independent of the source, but the CharaVO objects are shared: a change
    /// inside one shows in both parties.
    /// </summary>
    public void Copy(PartyVO a_PartyVO)
    {
        party_no = a_PartyVO.party_no;
        (leader_chara_id, leader_chara_group_id, leader_chara) = (a_PartyVO.leader_chara_id, a_PartyVO.leader_chara_group_id, a_PartyVO.leader_chara);
        (sub1_chara_id, sub1_chara_group_id, sub1_chara) = (a_PartyVO.sub1_chara_id, a_PartyVO.sub1_chara_group_id, a_PartyVO.sub1_chara);
        (sub2_chara_id, sub2_chara_group_id, sub2_chara) = (a_PartyVO.sub2_chara_id, a_PartyVO.sub2_chara_group_id, a_PartyVO.sub2_chara);
    }

    /// <summary>
    /// Replaces the people by what the lookup gives, which would also drop guests that a
    /// constructor made.
    /// </summary>
    public void SetReference()
    {
        leader_chara = CharaVO.SerchFrom_chara_id(leader_chara_id);
        sub1_chara = CharaVO.SerchFrom_chara_id(sub1_chara_id);
        sub2_chara = CharaVO.SerchFrom_chara_id(sub2_chara_id);
    }

    /// <summary>
    /// An index outside 0 to 2 gives null, just as an empty place does.
    /// </summary>
    public CharaVO? GetByInex(int index) => index switch { 0 => leader_chara, 1 => sub1_chara, 2 => sub2_chara, _ => null };

    /// <summary>In the order of the places.</summary>
    public (string Id, string GroupId)[] Ids
    {
        // Builds a new array at each read, so a change to it reaches the party only when it is
        // assigned back.
        get => [(leader_chara_id, leader_chara_group_id), (sub1_chara_id, sub1_chara_group_id), (sub2_chara_id, sub2_chara_group_id)];
        // Needs at least three entries and leaves the people alone; SetReference has to follow.
        set => ((leader_chara_id, leader_chara_group_id), (sub1_chara_id, sub1_chara_group_id), (sub2_chara_id, sub2_chara_group_id)) =
            (value[0], value[1], value[2]);
    }

    /// <summary>
    /// Searches the people and not the id fields, so an id whose character wasn't found gives null.
    /// </summary>
    public CharaVO? GetByID(string a_chara_id) =>
        leader_chara?.chara_id == a_chara_id ? leader_chara : sub1_chara?.chara_id == a_chara_id ? sub1_chara
        : sub2_chara?.chara_id == a_chara_id ? sub2_chara
        : null;

    static (string Id, string GroupId, CharaVO? Character) Guest(string id, int level, List<(string Id, int Level)> slots)
    {
        // A row may fill fewer than three places; one without an id stays empty.
        if (id.IsNullOrNullStringOrEmpty())
            return ("", "", null);
        var guest = new CharaVO();
        guest.SetupForTutorial(id, level, slots);
        return (id, guest.chara_group_id, guest);
    }
}
