/*
 * Holds fixed positions, finger angles and figure motions for the tutorials, with no logic of its
 * own. For the navigator, TUTORIAL_NAVIGATOR_MESSAGE_DEFAULT_POS and the EMOTE_MOTION_ID values
 * travel through the message queue and come out as the balloon's place and the animation played.
 * The vectors are static readonly because C# allows no const of such a struct, while angles and
 * ids are compile-time constants.
 */
namespace Tomoshibi;

// Where things stand while somebody explains, and how the guide moves.
public sealed partial class TutorialManager
{
    public static readonly Vector3 COMMONMENU_CHARACTER_BUTTON_OFFSET = new(-450f, 150f, 0f);
    public static readonly Vector3 COMMONMENU_ACCESSORY_BUTTON_OFFSET = new(-280f, 150f, 0f);
    public static readonly Vector3 MYPAGE_MISSION_BUTTON_OFFSET = new(50f, -50f, 0f);
    public static readonly Vector2 MYPAGE_MISSION_TOP_EFFECT_OFFSET = new(-74.8f, 242f);
    public static readonly Vector2 MYPAGE_MISSION_FINGER_OFFSET = new(-55f, 141f);
    public static readonly Vector3 MYPAGE_DAILYMISSION_BUTTON_OFFSET = new(110f, 0f, 0f);
    public static readonly Vector3 MYPAGE_REQUEST_BUTTON_OFFSET = new(50f, -50f, 0f);
    public static readonly Vector3 MYPAGE_COMMONMENU_BUTTON_OFFSET = new(56f, -80f, 0f);
    /// <summary>
    /// From here to MYPAGE_MESSAGE_REQUEST_POS the x stays at 301 and only the height varies, such
    /// as 443 here against 220 for the home page's default.
    /// </summary>
    public static readonly Vector3 TUTORIAL_NAVIGATOR_MESSAGE_DEFAULT_POS = new(301f, 443f, 0f);
    public static readonly Vector3 MYPAGE_MESSAGE_DEFAULT_POS = new(301f, 220f, 0f);
    public static readonly Vector3 MYPAGE_MESSAGE_CHARACTER_POS = new(301f, 140f, 0f);
    public static readonly Vector3 MYPAGE_MESSAGE_ACCESSORY_POS = new(301f, 140f, 0f);
    public static readonly Vector3 MYPAGE_MESSAGE_REQUEST_POS = new(301f, 290f, 0f);
    public static readonly Vector3 MYPAGE_TAP_MESSAGE_DEFAULT_POS = new(10f, -110f, 0f);
    public static readonly Vector3 MYPAGE_TAP_MESSAGE_GACHA_POS = new(-30f, 120f, 0f);
    public static readonly Vector3 MYPAGE_TAP_MESSAGE_COMMONMENU_POS = new(-10f, -110f, 0f);
    public static readonly Vector3 CHARA_INFO_BURNISH_BUTTON_OFFSET = new(-40f, 0f, 0f);
    /// <summary>
    /// Turns about z alone, and is kept as a finished rotation, whereas the finger angles below are
    /// plain numbers.
    /// </summary>
    public static readonly Quaternion CHARA_INFO_BURNISH_BUTTON_ROTATION = Angles.ToRotation(new(0f, 0f, -120f));
    public static readonly Vector3 CHARA_INFO_GIFT_ITEM_BUTTON_OFFSET = new(25f, -50f, 0f);
    /// <summary>
    /// TutorialGuidWindowOpen writes the position it gets to the window's LocalPosition, so such
    /// values count from the parent node.
    /// </summary>
    public static readonly Vector3 CHARA_INFO_TUTORIAL_GUID_WINDOW_POSITION = new(-100f, -400f, 0f);
    public static readonly Vector3 CHARA_BURNISH_TUTORIAL_GUID_WINDOW_POSITION = new(150f, -400f, 0f);
    public static readonly Vector3 REQUEST_TRAP_TUTORIAL_GUID_WINDOW_POSITION = new(400f, -90f, 0f);
    public static readonly Vector3 REQUEST_TRAP_TUTORIAL_GUID_WINDOW_POSITION_2 = new(400f, -100f, 0f);

    public const float MYPAGE_FINGER_DEFAULT_ANGLE = 0f;
    public const float MYPAGE_FINGER_MISSION_ANGLE = 180f;
    public const float MYPAGE_FINGER_GACHA_ANGLE = -95f;
    public const float MYPAGE_FINGER_COMMONMENU_ANGLE = -65f;

    /// <summary>
    /// The ids have gaps, 5 being followed by 8 and 8 by 18, so a motion can't be found by counting
    /// up.
    /// </summary>
    public const int EMOTE_MOTION_ID_NORMAL = 1;
    public const int EMOTE_MOTION_ID_FAINT_CONSENT = 2;
    public const int EMOTE_MOTION_ID_FAINT_SMILE = 3;
    public const int EMOTE_MOTION_ID_SMILE = 4;
    public const int EMOTE_MOTION_ID_DELIGHT = 5;
    public const int EMOTE_MOTION_ID_SERIOUS = 8;
    public const int EMOTE_MOTION_ID_FAINT_HAPPY1 = 18;
    public const int EMOTE_MOTION_ID_FAINT_HAPPY2 = 19;

    public const string TUTORIAL_VIEW_CHARA_ID = "c01001";
    public const string TUTORIAL_START_CHARA_VOICE = "v8002";
}
