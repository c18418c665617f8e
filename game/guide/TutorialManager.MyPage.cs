namespace Tomoshibi;

// What the home page and the navigator use: lines and rewards in their order, and what stands above the shade.
public sealed partial class TutorialManager
{
    const int BelowShade = -100, AboveShade = 0;

    readonly Queue<MessageData> m_MyPageMessageList = new();
    readonly Queue<RewardBase> m_MyPageRewardList = new();

    public void AddMessageWithMyPage(int motionId, string message, Vector3 position) => AddMessageWithMyPage(motionId, message, "", position);
    public void AddMessageWithMyPage(int motionId, string message, string voiceKey, Vector3 position) =>
        m_MyPageMessageList.Enqueue(new(motionId, message, voiceKey, position));
    public MessageData? GetNextMessageWithMyPage() => m_MyPageMessageList.TryDequeue(out var message) ? message : null;
    public bool IsExistNextMessageWithMyPage() => m_MyPageMessageList.Count > 0;
    public int GetMessageCount() => m_MyPageMessageList.Count;

    public void AddRewardWithMyPage(RewardBase reward) => m_MyPageRewardList.Enqueue(reward);
    public RewardBase? GetNextRewardMyPage() => m_MyPageRewardList.TryDequeue(out var reward) ? reward : null;
    public bool IsExistNextRewardWithMyPage() => m_MyPageRewardList.Count > 0;

    public void InitWithMyPage()
    {
        m_TutorialWindow.Node.Active = false;
        m_GuideWindow.Node.Active = false;
        m_ScrollWindow.Node.Active = false;
        m_TutorialTapIcon.SetActive(false);
        ResetTutorialTapIconParent();
    }

    /// <summary>The screen goes behind the shade, what is said stays before it. What gets its canvas here takes no touches.</summary>
    public void AddCanvasWithMyPage(Node? root, Node? message)
    {
        if (root != null)
            Lift(root, BelowShade);
        if (message != null)
            Lift(message, AboveShade);
    }

    /// <summary>The button stays before the shade and can be touched.</summary>
    public void AddCanvasButtonWithMyPage(Node button) => Lift(button, AboveShade).TakesTouches = true;

    public void RemoveCanvasWithMyPage(Node? root, Node? message, Node? button)
    {
        foreach (var node in (ReadOnlySpan<Node?>)[root, message, button])
            if (node != null)
                RemoveCanvasWithCommonMenu(node);
    }

    public void RemoveCanvasWithCommonMenu(Node obj) => Destroy(obj.Get<Canvas>());

    /// <summary>The finger may hang in the menu: it comes back before that goes.</summary>
    public void ResetTutorialTapIconParent()
    {
        if (m_TutorialTapIcon == null || ReferenceEquals(m_TutorialTapIcon.Node.Parent, Node))
            return;
        m_TutorialTapIcon.SetParent(Node, false);
        m_TutorialTapIcon.Node.SiblingIndex = m_TutorialTapIconSiblingIndex;
    }

    static Canvas Lift(Node node, int order)
    {
        if (node.Get<Canvas>() is not { } canvas)
        {
            var around = node.GetInParents<Canvas>();
            canvas = node.Add<Canvas>();
            canvas.TakesTouches = false;
            if (around != null)
                canvas.SortingLayer = around.SortingLayer;
        }
        canvas.OverridesOrder = true;
        canvas.SortingOrder = order;
        return canvas;
    }
}
