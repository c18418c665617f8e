/*
 * Turns members into the tables of keys and values that a room shares, and such tables back into
 * members. Describe and Read are the two halves: a key changed in one must change in the other,
 * and the prefix they take keeps a computer's values apart from those of the member who added it.
 * The smaller tables carry only what has changed, and the update methods look up the member by
 * number to apply them. Slots travel inside a table as byte records of their own.
 */
using static Tomoshibi.PhotonHashtableUtil;

namespace Tomoshibi;

/// <summary>What members tell of themselves in a room, and what the others make of it.</summary>
public sealed partial class CoopPartyVO
{
    /// <summary>Before the keys of a computer, which stand among those of the member who added it.</summary>
    const string OfNpc = "npc_";

    public Dictionary<string, object?> MakeMyPlayerProperties() => Describe(player, "");

    /// <summary>
    /// Uses the same keys as the full description, so UpdateHashToCoopPartyPlayerVO can read it
    /// with ReadPerson. The table is empty while the player has no person.
    /// </summary>
    public Dictionary<string, object?> MakePlayerCharaHash()
    {
        var table = new Dictionary<string, object?>();
        if (player.chara is { } person)
            Describe(person, "", table);
        return table;
    }

    public Dictionary<string, object?> MakePlayerIndexHash() => new() { ["index"] = player.index };
    public Dictionary<string, object?> MakePlayerPhaseHash() => new() { ["phase"] = player.phase };
    /// <summary>
    /// The boost goes out as 1 or 0, and UpdatePlayerPhaseAndUseExpBoostByHash takes only 1 for
    /// true.
    /// </summary>
    public Dictionary<string, object?> MakePlayerPhaseAndUseExpBoostHash() =>
        new() { ["phase"] = player.phase, ["use_exp_boost"] = player.use_exp_boost ? 1 : 0 };

    /// <summary>
    /// With the prefix "index" becomes "npc_index", so the computer does not overwrite the values
    /// of its host.
    /// </summary>
    public static Dictionary<string, object?> MakeNpcHelperProperties(CoopPlayerVO sub_player) => Describe(sub_player, OfNpc);

    /// <summary>
    /// Makes new slots with just these three values, so changing a copy leaves the given slot as it
    /// was.
    /// </summary>
    public static CharaSlotVO[] MakeCharaSlotVOsDictionary(List<CharaSlotVO> slots) =>
        [.. slots.Select(static slot => new CharaSlotVO { accessory_id = slot.accessory_id, level = slot.level, limit_over = slot.limit_over })];

    /// <summary>Adds somebody who has come.</summary>
    public void UpdateHashToCoopPartyVO(IReadOnlyDictionary<string, object?> table)
    {
        // Read sets no photon_player_id, so GetSubPlayer cannot find the newcomer by number until
        // that is filled in.
        sub_players.Add(Read(table, ""));
        is_update_party_info = is_entry_sub_player = true;
    }

    /// <summary>Somebody brings another person now.</summary>
    public void UpdateHashToCoopPartyPlayerVO(IReadOnlyDictionary<string, object?> table, int photonPlayerID)
    {
        // A number that belongs to nobody, or only to a computer, changes nothing.
        if (GetSubPlayer(photonPlayerID) is not { } member)
            return;
        (member.chara, member.leader_skill_level) = (ReadPerson(table, ""), GetInt(table, "leader_skill_level"));
        is_update_party_info = true;
    }

    /// <summary>Adds a computer that another member has added.</summary>
    public void GetHashToNpcCoopPartyVO(RoomMember sender, string event_type)
    {
        // The values come from the sender's own properties, where they stand under the prefix. The
        // computer then takes the sender's number, and npc must be true so that GetSubPlayer does
        // not mistake it for the sender.
        var computer = Read(sender.Properties, OfNpc);
        (computer.npc, computer.photon_player_id) = (true, sender.Number);
        // Takes the last entry of the list: of 300, 200, 100 it would be 100. An empty list would
        // throw here.
        if (event_type == OutGameConst.EVENT_TYPE_PVP)
            computer.default_coin = game_const_mast_Proxy.Get_IntArray(CoinsByRank, ',')[^1];
        sub_players.Add(computer);
    }

    /// <summary>
    /// When nobody has the number, the table is not read at all.
    /// </summary>
    public void UpdatePlayerPhaseByHash(int photonId, IReadOnlyDictionary<string, object?> table) => GetSubPlayer(photonId)?.phase = GetInt(table, "phase");

    public void UpdatePlayerPhaseAndUseExpBoostByHash(int photonId, IReadOnlyDictionary<string, object?> table)
    {
        UpdatePlayerPhaseByHash(photonId, table);
        GetSubPlayer(photonId)?.use_exp_boost = GetInt(table, "use_exp_boost") == 1;
    }

    /// <summary>
    /// Makes slots from a room usable here. Null gives an empty list, and null entries are dropped.
    /// </summary>
    public static List<CharaSlotVO> ConvertCharaSlotVOPlayerProperties(CharaSlotVO[]? slots, CharaVO? charVO)
    {
        var read = MakeCharaSlotVOsDictionary([.. (slots ?? []).OfType<CharaSlotVO>()]).ToList();
        foreach (var slot in read)
        {
            // An accessory that the master table does not know is taken out before GetClientMaster
            // runs; the slot itself stays, with its level.
            if (accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(slot.accessory_id ?? "") is null)
                slot.accessory_id = null;
            slot.GetClientMaster(charVO);
        }
        return read;
    }

    /// <summary>
    /// Writes level, limit_over and then the id, the order in which DeserializeCharaSlotVO reads
    /// them. Null numbers go out as 0 and so come back as 0, not as null.
    /// </summary>
    public static byte[] SerializeCharaSlotVO(object value)
    {
        var slot = (CharaSlotVO)value;
        var (record, id) = (new ByteWriter(), new ByteWriter());
        // The text gets a writer of its own and is added as one part, so the other side can hand
        // exactly these bytes to ReadText.
        RoomValues.Write(id, slot.accessory_id);
        record.Write(slot.level ?? 0);
        record.Write(slot.limit_over ?? 0);
        record.WritePart(id.Written);
        return record.Written.ToArray();
    }

    /// <summary>Null for what is no slot.</summary>
    public static CharaSlotVO? DeserializeCharaSlotVO(byte[] bytes)
    {
        var (record, isSound) = (new ByteReader(bytes), true);
        // Initializers run in the order written, so swapping these two would swap the values.
        var slot = new CharaSlotVO { level = record.ReadInt(), limit_over = record.ReadInt() };
        // The text can be bad although the record is whole, and the other way round, so both
        // isSound and IsBroken decide below.
        slot.accessory_id = RoomValues.ReadText(new(record.ReadPart()), ref isSound);
        return isSound && !record.IsBroken ? slot : null;
    }

    /// <summary>Computers have the number of whoever added them.</summary>
    CoopPlayerVO? GetSubPlayer(int photonId) => sub_players.Find(other => other.photon_player_id == photonId && !other.npc);

    static Dictionary<string, object?> Describe(CoopPlayerVO member, string of)
    {
        var table = new Dictionary<string, object?>
        {
            [of + "index"] = member.index, [of + "user_id"] = member.user_id, [of + "user_name"] = member.user_name,
            [of + "user_profile"] = member.user_profile, [of + "user_base"] = member.user_base,
            [of + "user_rank"] = member.user_rank, [of + "award_id"] = member.award_id,
        };
        // Without a person the keys about it are missing, leader_skill_level among them.
        if (member.chara is { } person)
            Describe(person, of, table);
        table[of + "phase"] = member.phase;
        return table;
    }

    /// <summary>
    /// Adds to a table that the caller owns and replaces keys already there. The leader skill level
    /// is asked of the person, not of the member.
    /// </summary>
    static void Describe(CharaVO person, string of, Dictionary<string, object?> table)
    {
        (table[of + "chara_id"], table[of + "chara_group_id"], table[of + "costume_id"]) = (person.chara_id, person.chara_group_id, person.costume_id);
        (table[of + "chara_rank"], table[of + "chara_level"], table[of + "trust_level"]) = (person.chara_rank, person.level, person.trust_level);
        (table[of + "leader_skill_level"], table[of + "slot"]) = (person.GetLeaderSkillLevel(), MakeCharaSlotVOsDictionary(person.slot));
        // Nobody asks which souls a computer has.
        if (of.Length == 0)
            table["release_soul_id"] = person.release_soul_id.ToArray();
    }

    /// <summary>
    /// Reads what Describe wrote under the same prefix. The result has a person even if the table
    /// named none, because ReadPerson makes one in any case.
    /// </summary>
    static CoopPlayerVO Read(IReadOnlyDictionary<string, object?> table, string of) => new()
    {
        index = GetInt(table, of + "index"), user_id = GetLong(table, of + "user_id"),
        user_name = GetString(table, of + "user_name"), user_profile = GetString(table, of + "user_profile"),
        user_base = GetString(table, of + "user_base"), user_rank = GetInt(table, of + "user_rank"), award_id = GetString(table, of + "award_id"),
        chara = ReadPerson(table, of), leader_skill_level = GetInt(table, of + "leader_skill_level"), phase = GetInt(table, of + "phase"),
    };

    static CharaVO ReadPerson(IReadOnlyDictionary<string, object?> table, string of)
    {
        var (id, costume) = (GetString(table, of + "chara_id"), GetString(table, of + "costume_id"));
        // Nobody could begin a fight for which something is missing, so what no table knows stays behind.
        var clothes = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id)?.costume_id.Split(',') ?? [];
        // A costume that the person does not own gives way to the first one listed: with "a,b" in
        // the master table, "x" becomes "a". If the person is unknown too, the list is empty and
        // the person's id serves as costume.
        var person = new CharaVO
        {
            chara_id = id, chara_group_id = GetString(table, of + "chara_group_id"),
            costume_id = clothes.Contains(costume) ? costume : clothes.FirstOrDefault(id), chara_rank = GetInt(table, of + "chara_rank"),
            level = GetInt(table, of + "chara_level"), trust_level = GetInt(table, of + "trust_level"),
            release_soul_id = GetListString(table, of + "release_soul_id"),
            slot_normal = ConvertCharaSlotVOPlayerProperties(table.GetValueOrDefault(of + "slot") as CharaSlotVO[], null),
        };
        person.GetClientMaster();
        return person;
    }
}
