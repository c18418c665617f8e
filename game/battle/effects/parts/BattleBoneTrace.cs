/*
 * Hangs its node under a figure and sets its local position to that of a bone plus an offset, at
 * Init and in each LateUpdate.
 */
namespace Tomoshibi;

/// <summary>Follows a bone of somebody's figure.</summary>
public sealed class BattleBoneTrace : Component
{
    [Wired] string m_BoneName = "";
    [Wired(Optional = true)] Vector3 m_Offset;
    Skeleton? m_Anim;

    public void Init(Skeleton anim)
    {
        Node.SetParent(anim.Node, keepWorldPlace: false);
        if (Get<BattleExtensionHandle>() is { } habits && habits.IsExceptionHandle(BattleExtensionHandle.ExceptionHandle.DO_UPDATE_IS_INIT_BONE_TRACE))
            anim.Advance(0f);
        // Without the bone the figure is forgotten: Follow then does nothing, and the node stays
        // where it was put.
        m_Anim = anim.Bone(m_BoneName) is null ? null : anim;
        if (m_Anim == null)
            Log.Info($"ボーンが見つかりません:{m_BoneName}");
        Follow();
    }

    protected override void LateUpdate() => Follow();

    void Follow()
    {
        if (m_Anim != null && m_Anim.Bone(m_BoneName) is { } bone)
            Node.LocalPosition = new Vector3(bone.X, bone.Y, 0f) + m_Offset;
    }
}
