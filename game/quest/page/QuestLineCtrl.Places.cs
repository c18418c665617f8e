namespace Tomoshibi;

/// <summary>Where the parts of a row stand that change their place.</summary>
public sealed partial class QuestLineCtrl
{
    /// <summary>A corner or edge, from 0 to 1, and how far from it.</summary>
    readonly record struct Spot(Vector2 Anchor, Vector2 Offset);
    readonly record struct Frame(Vector3 Position, Vector2 Size);

    const float FILTER_RARITY_ICON_RESCALE_SIZE = 0.175f, FILTER_ELEMENT_ICON_RESCALE_SIZE = 0.125f, FILTER_CHARA_TYPE_ICON_RESCALE_SIZE = 0.125f;

    static readonly string[] typeIcons = [OutGameConst.BATTLE_TYPE_LIMIT_TIME, OutGameConst.BATTLE_TYPE_BOSS, OutGameConst.BATTLE_TYPE_BOSS_AND_LIMIT_TIME, OutGameConst.BATTLE_TYPE_DEFENCE];
    static readonly Vector3[] TYPE_ICON_POSITION = [new(25f, -24f, 0f), new(25f, -18f, 0f), new(25f, -18f, 0f), new(25f, -22.5f, 0f)];
    static readonly Vector2 QUEST_NAME_DEFAULT = new(15f, 0f), QUEST_NAME_SCENARIO = new(15f, -2.5f);
    static readonly Spot ACT_POINT_TOP_RIGHT = new(new(1f, 1f), new(-30f, -12.5f)), ACT_POINT_BOTTOM_LEFT = new(new(0f, 0f), new(285f, 52.5f));
    static readonly Spot BOSS_CLEAR_TOP_LEFT = new(new(0f, 1f), new(255f, 17.5f)), BOSS_CLEAR_BOTTOM_CENTER = new(new(0.5f, 0f), new(105f, 21f));
    static readonly Frame NORMAL_RECOMMENDED_FORCE = new(new(-100f, -25f, 0f), new(192f, 26f)), CONTINUAL_RECOMMENDED_FORCE = new(new(-82f, -25f, 0f), new(170f, 26f));
    static readonly (Vector3 Position, float Scale, Vector2 Size, Vector2 Space) CONTINUAL_QUEST_CLEAR_CHARA_ICON = (new(208f, 5f, 0f), 1.35f, new(328f, 45f), new(9f, 0f)),
        CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON = (new(-44f, 25f, 0f), 0.96f, new(328f, 45f), new(3f, 0f));

    static void PlaceAt(Node part, Spot spot) => (part.AnchorMin, part.AnchorMax, part.AnchoredPosition) = (spot.Anchor, spot.Anchor, spot.Offset);
    static void Place(Node part, Frame frame) => (part.LocalPosition, part.SizeDelta) = (frame.Position, frame.Size);
}
