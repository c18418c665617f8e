namespace Tomoshibi;

/// <summary>What the panels about one person share: the list to choose from, and the words for a wrong input.</summary>
public abstract class CharaDebugPanel : DebugPanel
{
    static readonly Vector2 size = new(800f, 690f);

    [Wired] protected DebugCharaListCtrl m_CharaDebugListCtrl = null!;
    [Wired] protected Text m_SelectedCharaText = null!;

    protected readonly BaseDebug m_BaseDebug = new();
    protected string m_chara_id = "";

    public override void OpenRq()
    {
        Node.SizeDelta = size;
        if (!CharaProxy.m_List.m_callback_task_finish)
            m_BaseDebug.LogWarning("初期化前です。マイページまで進んでから操作してください");
        base.OpenRq();
        m_CharaDebugListCtrl.Init(OnClickCharaId, false);
    }

    public void OnClickCharaId(string chara_id) => m_SelectedCharaText.Value = m_chara_id = chara_id;

    protected static bool Refuse(string message)
    {
        Tell("エラー", message, "OK", type: CommonDialogCtrl.TYPE_ERROR);
        return false;
    }
}
