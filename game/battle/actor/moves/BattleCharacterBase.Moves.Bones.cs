namespace Tomoshibi;

/// <summary>Who hangs on a bone.</summary>
public partial class BattleCharacterBase
{
    BonePose? BonePose => m_AttachParentBone is null || m_AttachParentBoneAnime == null ? null : m_AttachParentBoneAnime.Bone(m_AttachParentBone);

    void LeaveBone()
    {
        m_AttachParentBone = null;
        if (m_AttachParentBoneAnime != null)
            m_AttachParentBoneAnime.Rebuilt -= OnParentBoneAnimationReset;
        m_AttachParentBoneAnime = null;
    }

    /// <summary>The figure was built anew: the bone is looked for by its name again.</summary>
    public void OnParentBoneAnimationReset()
    {
        if (m_AttachParentBoneAnime != null)
            m_AttachParentBoneAnime.Rebuilt -= OnParentBoneAnimationReset;
        m_AttachParentBone = null;
    }

    /// <summary>The speed that brings the actor to the bone in this frame.</summary>
    /// <param name="rotEnable">The bone goes where its whole figure turns it; else only the figure's size counts.</param>
    public Vector3 GetAndUpdateSpeedBonePos(float deltTime, Skeleton? boneAnim, string? param, Vector3 offset, bool rotEnable)
    {
        if (deltTime <= 0f || boneAnim == null)
            return default;
        if (m_AttachParentBone is null)
        {
            if (param is null || boneAnim.Bone(param) is null)
                return default;
            if (m_AttachParentBoneAnime != null)
                m_AttachParentBoneAnime.Rebuilt -= OnParentBoneAnimationReset;
            (m_AttachParentBoneAnime, m_AttachParentBone) = (boneAnim, param);
            boneAnim.Rebuilt += OnParentBoneAnimationReset;
        }
        if (BonePose is not { } bone)
            return default;
        var place = new Vector3(float.IsNaN(bone.X) ? 0f : bone.X, float.IsNaN(bone.Y) ? 0f : bone.Y, 0f);
        var world = rotEnable
            ? boneAnim.Node.TransformPoint(place)
            : place * boneAnim.Node.WorldScale + (boneAnim == m_Anim ? m_BoneMoveAnimCenterPos : boneAnim.Node.Position);
        return (world + Ahead(offset) - Node.Position) / deltTime;
    }
}
