/*
 * Copies the map's FieldDisp to the Active flag of the listed nodes in LateUpdate while a battle
 * exists, skipping null entries.
 */
namespace Tomoshibi;

/// <summary>Shows things only where the field shows.</summary>
public sealed class BattleEffectInterlockMapFieldDisp : Component
{
    [Wired] List<Node> m_ObjList = [];

    protected override void LateUpdate()
    {
        if (SQ_BattleCtrl.Instance is var battle && battle == null)
            return;
        foreach (var thing in m_ObjList)
            if (thing != null)
                thing.Active = battle.Map.FieldDisp;
    }
}
