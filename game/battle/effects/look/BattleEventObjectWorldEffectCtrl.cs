/*
 * Sets shader and time scale for the field, the gimmicks and the bullets, and passes the scale on
 * to the players. SetMonoAndTime keeps a stack of buffs, and the world turns back only when the
 * last buff has left it. SetMono changes the shader alone and, when switched off, restores the
 * newest buff on the stack.
 */
namespace Tomoshibi;

/// <summary>Turns the whole world grey and slow, until the last who wished it is gone. What belongs to somebody alive is his to change.</summary>
public sealed class BattleEventObjectWorldEffectCtrl
{
    public readonly record struct StackMonoData(BattleBuffData BuffData);

    readonly List<StackMonoData> m_StackData = [];

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void SetMonoAndTime(BattleBuffData buffData, bool enable, float scale)
    {
        if (enable)
            m_StackData.Add(new(buffData));
        else
        {
            // A buff may be listed more than once, because SetMono adds it again; all its entries
            // go together.
            m_StackData.RemoveAll(entry => entry.BuffData == buffData);
            if (m_StackData.Count > 0)
                return;
        }
        var type = SetWorldShader(enable);
        if (Battle.Map.FieldParam != null)
            Battle.Map.FieldParam.SetTimeScale(scale);
        // Walks over a copy, so the list may change meanwhile. A gimmick with NO_TIME_SCALE keeps
        // its shader here as well as its speed.
        foreach (var gimmick in Battle.Map.Gimmicks.ToArray())
            if (IsFree(gimmick) && !gimmick.HasBuff(BUFF_ID.NO_TIME_SCALE))
                Change(gimmick, type, scale);
        foreach (var bullet in Battle.Bullets.ToArray())
            if (IsFree(bullet))
                Change(bullet, type, scale);
        foreach (var player in Battle.AllPlayer)
            if (player != null)
                player.TimeScaleCtrl?.OnMapTimeScale(scale);
    }

    public void SetMono(bool enable)
    {
        var type = SetWorldShader(enable);
        foreach (var actor in (BattleCharacterBase[])[.. Battle.Map.Gimmicks, .. Battle.Bullets])
            if (IsFree(actor))
                actor.SetShaderWithChildren(type);
        // Param is a change in percent: -50 gives -0.5 + 1, a scale of 0.5.
        if (!enable && m_StackData is [.., var newest])
            SetMonoAndTime(newest.BuffData, true, newest.BuffData.Param / 100f + 1f);
    }

    static SHADER_TYPE SetWorldShader(bool enable)
    {
        var type = enable ? SHADER_TYPE.MONOCHROME : SHADER_TYPE.NORMAL;
        Battle.ShaderManager.WorldShaderType = type;
        if (Battle.Map.FieldParam != null)
            Battle.Map.FieldParam.SetShader(type);
        return type;
    }

    static void Change(BattleCharacterBase actor, SHADER_TYPE type, float scale)
    {
        actor.SetShaderWithChildren(type);
        actor.SetTimeScaleSelf(scale);
    }

    /// <summary>
    /// Free is whoever has no root parent, is his own, or has one that is at a dead end.
    /// </summary>
    static bool IsFree(BattleCharacterBase actor) => actor != null && (actor.RootParent == null || actor.RootParent == actor || actor.RootParent.IsDeadEnd);
}
