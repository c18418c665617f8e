namespace Tomoshibi;

/// <summary>Keeps a flat object turned the way the camera is.</summary>
public sealed class BattleEventObjectBase : Component
{
    [Wired(Optional = true)] public bool BillBoardUpdate;

    public void Init(Skeleton? skeletalAnimation) { }

    protected override void Update()
    {
        if (BillBoardUpdate && SQ_BattleCtrl.Instance is var battle && battle != null && battle.BattleCamera != null)
            Node.LocalEulerAngles = battle.BattleCamera.Angle;
    }
}
