namespace Tomoshibi;

/// <summary>Constants of the story scene.</summary>
public static partial class AdventureConst
{
    /// <summary>Illustrations that come with the game.</summary>
    public const string PSBAssetBundleName = "AssetBundle/chara/motion_image";
    public const int MESSAGE_LINES_MAX = 3;
    public const float SCREEN_HAZE_PAST_COLOR_R = 0.475f, SCREEN_HAZE_PAST_COLOR_G = 0.416f, SCREEN_HAZE_PAST_COLOR_B = 0.235f;
    public const float SCREEN_HAZE_BLUR_COLOR = 0f;
    /// <summary>Where a conversation's id says what it is about.</summary>
    public const int ADV_CONVERSATION_CATEGORY_DIGIT = 6;
    public const int REQUEST_PROPOSAL_CATEGORY_NUM = 2;
    public const int REQUEST_CLEAR_CONVO_CATEGORY_NUM = 3;

    public enum MessageSpeed { SLOW, NORMAL, HIGH, MAX }
    public enum ScreenEffectColorType { HAZE_PAST, HAZ_BLUR, COLOR_MAX }
}
