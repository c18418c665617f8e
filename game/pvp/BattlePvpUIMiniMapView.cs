/*
 * Draws the racers' marks along a bar that stands for the course. MapInit works out which stretch
 * of the map the bar covers, and ReflectPlayerParam ties the marks to the battle's players. From
 * then on Update calls Place, which turns a racer's X position into a share of that stretch.
 * MapInit has to come before ReflectPlayerParam, because Place divides by the width that it sets.
 */
namespace Tomoshibi;

/// <summary>The course as a bar, and where on it everybody is.</summary>
public sealed class BattlePvpUIMiniMapView : Component
{
    public sealed class OrderIcon
    {
        [Wired] public Node rectTransform = null!;
        [Wired] public Image frame = null!, icon = null!;
        public BattlePlayer? player;
    }

    [Wired] OrderIcon[] m_OrderIcons = [];
    /// <summary>The own racer's, and everybody else's.</summary>
    [Wired] Sprite[] m_FrameSprites = [];

    bool m_IsReflectPlayerParam;
    Rect m_MoveArea;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void MapInit(BattleMap _map)
    {
        var (area, offset) = (_map.MoveArea, Battle.PvpManager!.GoalLineOffset);
        // Cuts the goal offset off the end where the goal lies. For an area from 0 to 1000 and an
        // offset of 100 the bar covers 0 to 900, or 100 to 1000 when the map scrolls in reverse.
        m_MoveArea = area with { X = _map.IsReverseScroll ? area.X + offset : area.X, Width = area.Width - offset };
        Place();
    }

    public void ReflectPlayerParam()
    {
        for (var i = 0; i < m_OrderIcons.Length && i < Battle.AllPlayer.Count; i++)
        {
            var (mark, player) = (m_OrderIcons[i], Battle.AllPlayer[i]);
            var isOwn = player == Battle.Player;
            mark.player = player;
            mark.icon.Sprite = player.CutInParam.Alive()?.m_SwitchIcon;
            mark.icon.Color = player.FaceColor;
            mark.frame.Sprite = m_FrameSprites[isOwn ? 0 : 1];
            // Going back to the native size first keeps a second call from doubling a width that
            // is already doubled.
            mark.frame.SetNativeSize();
            mark.frame.Node.SetSize(width: mark.frame.Node.Size.X * 2f);
            if (isOwn)
                mark.rectTransform.MoveToFront();
        }
        m_IsReflectPlayerParam = true;
        Place();
    }

    protected override void Update() => Place();

    void Place()
    {
        if (!m_IsReflectPlayerParam)
            return;
        foreach (var mark in m_OrderIcons)
        {
            mark.rectTransform.Active = mark.player != null;
            if (mark.player == null)
                continue;
            var way = Math.Clamp((mark.player.Node.Position.X - m_MoveArea.X) / m_MoveArea.Width, 0f, 1f);
            // With both anchors on one point and no offset, the mark keeps its place on the bar
            // whatever the bar's width.
            mark.rectTransform.AnchorMin = mark.rectTransform.AnchorMax = new(way, 0.5f);
            mark.rectTransform.AnchoredPosition = default;
        }
    }

    protected override void OnDestroy()
    {
        foreach (var mark in m_OrderIcons)
        {
            MemUtil.SafeReleaseSprite(mark.icon);
            MemUtil.SafeReleaseSprite(mark.frame);
            mark.player = null;
        }
    }
}
