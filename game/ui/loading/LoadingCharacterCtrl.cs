/*
 * Keeps a copy of the party leader's mini figure and walks it along the load gauge. LoadingChara
 * puts the parent node at its start and, if no copy is held, asks ResourceUtil for the figure;
 * Take receives it, prepares the copy for the UI layer and hands the lent one back. SetMove then
 * lets NextPosition shift the parent, and DeleteAllPrefab leads back to the empty state.
 */
namespace Tomoshibi;

/// <summary>The leader of the party, who walks along the gauge while a battle loads.</summary>
public sealed class LoadingCharacterCtrl : Component
{
    const float START_POS_X = -1000f;
    const float START_ADD_POS_Y = 10f;
    const float MINI_CHARA_SIZE = 90f;
    const string SPINE_UI_LAYER_NAME = "CommonCanvasCameraUI";
    const string CANVAS_LAYER = "FrontUI";
    const string Walk = "move";

    [Wired] Node m_MinicharaParent = null!;
    [Wired] Node m_LoadGauge = null!;
    [Wired(Optional = true)] float m_GaugeSize = 1350f;

    Node? m_CharaSP;
    Skeleton? m_SkeletonAnim;
    Vector3 m_StartPos = new(-1500f, -1500f, 0f);
    bool m_IsMove;

    /// <summary>
    /// True as well for the empty node that Take makes when no figure came.
    /// </summary>
    public bool IsLoadPreMiniChara() => m_CharaSP != null;
    public bool IsMoveMiniChara() => m_IsMove;
    public void SetMove() => m_IsMove = true;
    public void SetLoadCharaInitPos() => m_MinicharaParent.LocalPosition = m_StartPos;

    public void LoadingChara()
    {
        m_StartPos = new(START_POS_X, m_LoadGauge.LocalPosition.Y + START_ADD_POS_Y, 0f);
        SetLoadCharaInitPos();
        if (!IsLoadPreMiniChara())
            ResourceUtil.LoadMiniChara(SVO.battle_party?.leader_chara_id ?? "", Take);
    }

    /// <summary>One step towards the place that the load has reached; called in every frame.</summary>
    public void NextPosition(float rate)
    {
        // At rate 0 the figure stays at its start of -1000; the formula below would already pull
        // it to -675, the left end of a gauge of 1350.
        if (rate == 0f || !m_IsMove)
            return;
        const float Ease = 12f;
        var place = m_MinicharaParent.LocalPosition;
        // Covers a twelfth of the remaining way per call, so the steps shrink near the goal. With
        // a gauge of 1350 and rate 0.5 the goal is 0, and the first step from -1000 leads to about
        // -917.
        m_MinicharaParent.LocalPosition = place with { X = place.X + (m_GaugeSize * rate - m_GaugeSize / 2f - place.X) / Ease };
    }

    public void SetLoadCharaAlphaColor(float alpha)
    {
        if (m_SkeletonAnim != null)
            m_SkeletonAnim.Color = m_SkeletonAnim.Color with { A = alpha };
    }

    public void DeleteAllPrefab()
    {
        Destroy(m_CharaSP);
        (m_CharaSP, m_SkeletonAnim) = (null, null);
        SetLoadCharaInitPos();
        m_IsMove = false;
    }

    /// <summary>The figure is lent: a copy stays here. Without one an empty place walks, so that the battle does not wait for ever.</summary>
    void Take(Node? figure)
    {
        Destroy(m_CharaSP);
        m_CharaSP = figure == null ? new Node("Nobody", m_MinicharaParent) : Node.Copy(figure, m_MinicharaParent, keepPlace: true);
        m_CharaSP.LocalPosition = Vector3.Zero;
        m_CharaSP.LocalScale = new(MINI_CHARA_SIZE, MINI_CHARA_SIZE, 1f);
        m_CharaSP.Visit(static node => node.Layer = SPINE_UI_LAYER_NAME);
        m_SkeletonAnim = m_CharaSP.Get<Skeleton>();
        if (m_SkeletonAnim != null)
        {
            (m_SkeletonAnim.SortingLayer, m_SkeletonAnim.SortingOrder) = (CANVAS_LAYER, OutGameConst.RequestStartEndRendition_CharaSortOrder);
            m_SkeletonAnim.Enabled = true;
            m_SkeletonAnim.Play(0, Walk, true);
        }
        if (figure != null)
            MiniCharaManagerCtrl.Instance!.Return(figure);
        // A SetMove made while the figure was still loading is cancelled here; walking needs one
        // after this point.
        m_IsMove = false;
    }
}
