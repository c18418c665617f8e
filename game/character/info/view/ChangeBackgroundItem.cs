/*
 * One background in the list, which loads its own thumbnail, knows whether it is the viewed
 * person's present place, and reports a tap with its index and id.
 */
namespace Tomoshibi;

/// <summary>A place to choose.</summary>
public sealed class ChangeBackgroundItem : ChoiceThumbnail
{
    int m_Id;
    string m_BgId = "";
    Action<int, string>? m_ButtonClickAction;

    /// <summary>The place where the person is now.</summary>
    public bool isInitialBackground { get; private set; }

    public void Init(int id, string bg_id, Action<int, string> action)
    {
        (m_Id, m_BgId, m_ButtonClickAction) = (id, bg_id, action);
        Name = bg_id;
        Refresh();
        InitFrameAndButton();
        ResourceUtil.LoadBackgroundThumbnailSprite(bg_id, Show);
    }

    /// <summary>
    /// Reads the person viewed now, so an item made earlier can be used for somebody else.
    /// </summary>
    public void Refresh() => SetInitialBackground(SVO.on_view_chara.background_id);
    public void SetInitialBackground(string bg_id) => isInitialBackground = m_BgId == bg_id;
    protected override void OnClick() => m_ButtonClickAction?.Invoke(m_Id, m_BgId);
}
