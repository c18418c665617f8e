/*
 * Lists characters in a dialog with an endless scroll. Init prepares the scroll with no rows, and
 * SetCharacters then stores the list and has the scroll laid out for its length. The scroll calls
 * OnUpdateItem, hooked up in OnPostSetupItems, to fill a row from that list.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Who may take part in a race.</summary>
public class PvpInfoDialogCtrl : StandardDialogCtrl, IInfiniteScrollSetup
{
    [Wired] Text m_Title = null!;
    [Wired] TwoAxisInfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ContentScrollRect = null!;
    IReadOnlyList<chara_mast_VO> m_Charas = [];

    public bool IsLoaded => true;

    protected override void Awake()
    {
        base.Awake();
        m_Title.Value = text_mast_Proxy.Get_string("PVP_JOINABLE_LIST_TITLE");
    }

    public override void Init(Action? a_DecisionCallBack, Action? a_CancellCallBack, bool a_OpenByStart)
    {
        base.Init(a_DecisionCallBack, a_CancellCallBack, a_OpenByStart);
        m_InfiniteScroll.InitForLimited(this, m_ContentScrollRect, 0);
    }

    public void SetCharacters(IReadOnlyList<chara_mast_VO> charas)
    {
        // The list has to be stored before the scroll is updated, because OnUpdateItem reads its
        // rows from it.
        m_Charas = charas;
        m_InfiniteScroll.UpdateList(this, m_ContentScrollRect.Content!, charas.Count, true);
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        base.Open();
    }

    public override void Close()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        base.Close();
    }

    public virtual void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public virtual void OnUpdateItem(int itemIndex, Node obj)
    {
        m_ContentScrollRect.Node.Active = m_Charas.Count > 0;
        if (m_Charas.Count == 0)
            return;
        // The scroll reuses its rows and may ask for a place outside the list; with five
        // characters, the rows for -1 and 5 are hidden.
        obj.Active = itemIndex >= 0 && itemIndex < m_Charas.Count;
        if (obj.Active)
            obj.Get<CharaMasterIconView>()!.SetCharaMaster(m_Charas[itemIndex]);
    }
}
