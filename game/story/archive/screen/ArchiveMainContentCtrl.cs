namespace Tomoshibi;

/// <summary>One choice of a menu.</summary>
public sealed class ArchiveMainContentCtrl : Component
{
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    int m_Type;

    /// <summary>As many as there are texts; each reports its place.</summary>
    public static void Init(ArchiveMainContentCtrl[] buttons, List<string> texts, Action<int> chosen)
    {
        if (buttons.Length == 0)
            Log.Error("ボタンリストが空です");
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].Node.Active = i < texts.Count;
            if (i < texts.Count)
                buttons[i].Init(i, texts[i], chosen);
        }
    }

    public void Init(int type, string buttonText, Action<int> contentCallback)
    {
        m_Type = type;
        m_ButtonCtrl.SetOnPointerClickCallback(() => contentCallback(m_Type), buttonText);
    }
}
