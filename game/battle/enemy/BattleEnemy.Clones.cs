/*
 * Passes the enemy's fake clones to m_FormationCtrl, which holds the members by id, and ends them
 * on request. Without a controller, registering and ending do nothing, and ModeChangeToFakeClone
 * simply changes the enemy's own mode, as it also does when no other member is alive.
 */
namespace Tomoshibi;

/// <summary>False images that it makes of itself.</summary>
public partial class BattleEnemy
{
    const int FirstCloneMode = 8000;

    /// <summary>
    /// Copied to an array, so ending a clone may change the formation while the callers still loop.
    /// </summary>
    IEnumerable<BattleCharacterBase> Clones =>
        m_FormationCtrl?.GetFormationMembers().Where(member => member != null && member != this).Select(static member => member!).ToArray() ?? [];

    public void OnStartFormation(int memberId)
    {
        if (m_FormationCtrl is null)
            return;
        m_FormationCtrl.StartFormation();
        m_FormationCtrl.SetFormationMember(memberId, this);
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.Close();
    }

    public void OnCreateFakeClone(BattleCharacterBase chara)
    {
        if (m_FormationCtrl is null)
            return;
        // The member id is read from the clone's mode: 8000 gives 0 and 8200 gives 2.
        m_FormationCtrl.SetFormationMember(((int)chara.Mode - FirstCloneMode) / 100, chara);
        chara.IsFakeClone = true;
    }

    public void ModeChangeToFakeClone(CHARA_MODE mode, float time)
    {
        if (m_FormationCtrl?.IsAliveAnyMember(this) == true)
            StartRoutine(m_FormationCtrl.CoFakeCloneControl(mode, time));
        else
            ModeChange(mode);
    }

    /// <summary>
    /// Without a controller the comparison with false yields true, so nobody waits for clones that
    /// don't exist.
    /// </summary>
    public bool IsCommonFakeClones() => m_FormationCtrl?.IsCommonAllMember(this) != false;
    public ushort GetFakeGimmickUnitId(int memberId) => m_FormationCtrl?.GetFormationMemberUnitId(memberId) ?? Define.UNIT_ID_UNDEFINE;

    public void DestroyAllFakeClones()
    {
        foreach (var clone in Clones)
            clone.DestroyFakeClone();
    }

    public void SuicideAllFakeClones()
    {
        foreach (var clone in Clones)
            clone.Suicide(true);
    }
}
