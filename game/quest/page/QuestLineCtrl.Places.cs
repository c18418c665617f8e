/*
 * Holds the fixed places, sizes and scales between which a quest row's parts move, and PlaceAt,
 * which applies a Spot. The other halves of the class pick an entry by enum or TYPE_ID value, so
 * the order of each table has to match the order of its names.
 */
namespace Tomoshibi;

/// <summary>Where the parts of a row stand that change their place.</summary>
public sealed partial class QuestLineCtrl
{
    /// <summary>A corner or edge, from 0 to 1, and how far from it.</summary>
    readonly record struct Spot(Vector2 Anchor, Vector2 Offset);

    enum QUEST_NAME_DISPLAY_TYPE { DEFAULT, SCENARIO }
    /// <summary>
    /// The values index ACT_POINT_COST_POSITION; BOTTOM_LEFT, being 1, gives the offset (285, 52.5)
    /// from the lower left corner.
    /// </summary>
    enum ACT_POINT_COST_POSITION_TYPE { TOP_RIGHT, BOTTOM_LEFT }
    /// <summary>
    /// The values index BOSS_CLEAR_POSITION.
    /// </summary>
    enum BOSS_CLEAR_POSITION_TYPE { TOP_LEFT, BOTTOM_CENTER }

    /// <summary>The signs of a quest's kind.</summary>
    const int TYPE_ID_LIMIT_TIME = 0, TYPE_ID_BOSS = 1, TYPE_ID_LIMIT_TIME_AND_BOSS = 2, TYPE_ID_DEFENCE = 3;
    const float FILTER_RARITY_ICON_RESCALE_SIZE = 0.175f, FILTER_ELEMENT_ICON_RESCALE_SIZE = 0.125f, FILTER_CHARA_TYPE_ICON_RESCALE_SIZE = 0.125f;

    /// <summary>
    /// Indexed by the TYPE_ID constants, as is m_SpriteTypeIcons; a new kind needs an entry in
    /// both.
    /// </summary>
    static readonly Vector3[] TYPE_ICON_POSITION = [new(25f, -24f, 0f), new(25f, -18f, 0f), new(25f, -18f, 0f), new(25f, -22.5f, 0f)];
    /// <summary>By their types.</summary>
    static readonly Vector2[] QUEST_NAME_POSITION = [new(15f, 0f), new(15f, -2.5f)];
    static readonly Spot[] ACT_POINT_COST_POSITION = [new(new(1f, 1f), new(-30f, -12.5f)), new(new(0f, 0f), new(285f, 52.5f))];
    static readonly Spot[] BOSS_CLEAR_POSITION = [new(new(0f, 1f), new(255f, 17.5f)), new(new(0.5f, 0f), new(105f, 21f))];
    static readonly Vector3 NORMAL_RECOMMENDED_FORCE_POSITION = new(-100f, -25f, 0f), CONTINUAL_RECOMMENDED_FORCE_POSITION = new(-82f, -25f, 0f);
    static readonly Vector2 NORMAL_RECOMMENDED_FORCE_SIZEDELTA = new(192f, 26f), CONTINUAL_RECOMMENDED_FORCE_SIZEDELTA = new(170f, 26f);
    /// <summary>Who keeps a room, once it is won and once all are.</summary>
    static readonly Vector3 CONTINUAL_QUEST_CLEAR_CHARA_ICON_POSITION = new(208f, 5f, 0f), CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON_POSITION = new(-44f, 25f, 0f);
    static readonly Vector3 CONTINUAL_QUEST_CLEAR_CHARA_ICON_SCALE = new(1.35f), CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON_SCALE = new(0.96f);
    static readonly Vector2 CONTINUAL_QUEST_CLEAR_CHARA_ICON_SIZEDELTA = new(328f, 45f), CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON_SIZEDELTA = new(328f, 45f);
    static readonly Vector2 CONTINUAL_QUEST_CLEAR_CHARA_ICON_SPACE = new(9f, 0f), CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON_SPACE = new(3f, 0f);

    /// <summary>
    /// Both anchors get the same point, so the part keeps its own size and doesn't stretch with the
    /// row.
    /// </summary>
    static void PlaceAt(Node part, Spot spot) => (part.AnchorMin, part.AnchorMax, part.AnchoredPosition) = (spot.Anchor, spot.Anchor, spot.Offset);
}
