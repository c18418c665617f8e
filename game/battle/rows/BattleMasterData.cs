namespace Tomoshibi;

/// <summary>All that the tables say about the actions of one kind of actor, or of one skill.</summary>
public sealed class BattleMasterData
{
    public readonly BattleMotion m_BattleMotion = new();
    public readonly BattleChain m_BattleChain = new();
    public readonly BattleMove m_BattleMove = new();
    public readonly BattleAttack m_BattleAttack = new();
    public readonly BattleEffect m_BattleEffect = new();
    public readonly BattleColor m_BattleColor = new();
    public readonly BattleRot m_BattleRot = new();
    public readonly BattleSe m_BattleSe = new();
    /// <summary>A skill speaks with its user's voice.</summary>
    public BattleVoice? m_BattleVoice;

    /// <summary>
    /// The rows of these owners, the most specific first. A battle keeps them under the first owner alone:
    /// whoever asks for it again gets the same set, whatever the rest of his list says.
    /// </summary>
    public static BattleMasterData Load(IReadOnlyList<string> character_ids, string? voice_path, BattleSkill? skillData)
    {
        var battle = SQ_BattleCtrl.Instance;
        if (battle == null)
            return Read(character_ids, voice_path, skillData);
        var kept = battle.BattleMasterChash ??= [];
        if (kept.TryGetValue(character_ids[0], out var known))
            return known;
        var read = Read(character_ids, voice_path, skillData);
        if (motion_Proxy.Get_motion_VOs() is null)
            Log.Error($"no actions for {character_ids[0]}: their tables are not loaded");
        else
            kept.Add(character_ids[0], read);
        return read;
    }

    static BattleMasterData Read(IReadOnlyList<string> owners, string? voicePath, BattleSkill? skill)
    {
        var data = new BattleMasterData();
        data.m_BattleMotion.Load(owners);
        data.m_BattleChain.Load(owners);
        data.m_BattleMove.Load(owners);
        data.m_BattleAttack.Load(owners, skill);
        data.m_BattleEffect.Load(owners);
        data.m_BattleColor.Load(owners);
        data.m_BattleRot.Load(owners);
        data.m_BattleSe.Load(owners);
        if (!string.IsNullOrEmpty(voicePath))
            (data.m_BattleVoice = new()).Load(owners, voicePath);
        return data;
    }
}
