/*
 * Shows the position among the parties on a pager with MAX_PARTY_COUNT pages and hands the arrows'
 * clicks to the scene, which chooses the neighbour and calls SetIndex with its zero-based index.
 */
namespace Tomoshibi;

/// <summary>Which party is shown, and the ways to its neighbours.</summary>
public sealed class PartySetCtrl : BaseUI
{
    [Wired] Pager m_Pager = null!;
    [Wired] ButtonCtrl m_ArrowLeft = null!, m_ArrowRight = null!;

    protected override void Awake()
    {
        base.Awake();
        m_Pager.Reset();
        m_Pager.Init(OutGameConst.MAX_PARTY_COUNT, 0);
    }

    public void SetCallbackArrows(Action left, Action right)
    {
        m_ArrowLeft.SetOnPointerClickCallback(left);
        m_ArrowRight.SetOnPointerClickCallback(right);
    }

    public void SetIndex(int index) => m_Pager.SetPageDisplayFromIndex(index);
}
