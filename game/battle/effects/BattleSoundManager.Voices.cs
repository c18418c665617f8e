/*
 * Gathers the voices of an actor before a battle: the rows of his masters name voice keys, the
 * keys lead to voice ids, and Collect keeps each id once. Bullets that an effect row sends out are
 * followed into their own masters. Nothing is loaded here; the ids wait in m_LoadVoiceKeys until a
 * LoadStart method passes them on and clears the list, so Load has to come first.
 */
namespace Tomoshibi;

/// <summary>Whose voices a battle needs.</summary>
public partial class BattleSoundManager
{
    /// <summary>What a lantern-bearer says without an action that names it.</summary>
    static readonly string[] s_SpokenAnyway = [Define.VOICE_NEED_CONTINUE, Define.VOICE_RETIRE, Define.VOICE_SWITCH_OK];

    public void Load(BattleCharacterBase actor)
    {
        var copied = actor.BattleCopyOtherCharaAnim;
        foreach (var rows in actor.AllMaster)
        {
            Load(rows, actor.Id);
            if (copied != null)
                LoadCopyCharaSE(rows, actor.Id, copied.CopyCharaID);
        }
        if (actor.CharacterType == BattleCharacterBase.CHARACTER_TYPE.PLAYER && actor.AllMaster is [var first, ..])
            foreach (var key in s_SpokenAnyway)
                LoadVoice(first, key, actor.Id);
    }

    public void Load(BattleMasterData master, string id) => Load(master, id, []);

    /// <summary>Bullets that send each other out are followed once.</summary>
    void Load(BattleMasterData master, string id, HashSet<string> followed)
    {
        foreach (var row in master.m_BattleSe.GetAll())
            LoadVoice(master, row.VoiceKey, id);
        // The starting id counts as followed too, so a ring such as A to B to A ends at B.
        followed.Add(id);
        foreach (var row in master.m_BattleEffect.GetAll())
            if (row.IsBullet && row.EffectId is { } bullet && followed.Add(bullet))
                Load(BattleMasterData.Load(BattleBullet.GetMotionIdArray(bullet), null, null), bullet, followed);
    }

    public void LoadVoice(BattleMasterData master, string? voiceKey, string charaId) => LoadCopyCharaVoice(master, voiceKey, charaId, charaId);

    public void LoadCopyCharaSE(BattleMasterData master, string id, string copyCharaId)
    {
        foreach (var row in master.m_BattleSe.GetAll())
            if (row.Type == SE_TYPE.COPIED_LEADER_SKILL_CHARA_VOICE)
                LoadCopyCharaVoice(master, row.VoiceKey, id, copyCharaId);
    }

    public void LoadCopyCharaVoice(BattleMasterData master, string? voiceKey, string charaId, string copyCharaId)
    {
        // An empty charaId has to stop here, because string.Replace throws on an empty search
        // text. Otherwise "v_12_a" with charaId "12" and copyCharaId "34" becomes "v_34_a"; with
        // two equal ids it stays as it is.
        if (string.IsNullOrEmpty(voiceKey) || string.IsNullOrEmpty(charaId))
            return;
        foreach (var voice in master.m_BattleVoice?.GetVoiceList(voiceKey) ?? [])
            Collect(voice.VoiceId?.Replace(charaId, copyCharaId, StringComparison.Ordinal));
    }
}
