/*
 * Lists the words that scripts may use as enums, one for each family of commands or kind of
 * argument, such as a position or an effect. The member names are the scripts' own spelling, so
 * renaming one cuts off the scripts that use it. Members take their numbers from their order,
 * starting at 0.
 */
namespace Tomoshibi;

/// <summary>The commands of story scripts, by family; a script writes them by these names.</summary>
public static partial class ScriptCommandConst
{
    public enum CharacterPosition { left, center, right }
    public enum CharacterDirection { normal, reverse }
    /// <summary>
    /// _MAX is no layer but their count, here 2; a new layer goes before it.
    /// </summary>
    public enum CharLayerID { Layer1, Layer2, _MAX }
    public enum ScreenEffectType { SCREEN_EFFECT_HAZE, SCREEN_EFFECT_MAX }

    public enum CharaEffectType
    {
        CHAR_EFFECT_HEART, CHAR_EFFECT_SWEAT_DROP, CHAR_EFFECT_NERVOUS, CHAR_EFFECT_INSPIRATION, CHAR_EFFECT_SWEAT_SPREAD, CHAR_EFFECT_ANGER_VEIN,
        /// <summary>
        /// CHAR_EFFECT_MAX comes to 12, the number of effects before it, as long as it stays last.
        /// </summary>
        CHAR_EFFECT_ANGER_VAPOR, CHAR_EFFECT_IMPACT, CHAR_EFFECT_QUESTION, CHAR_EFFECT_FEAR, CHAR_EFFECT_LAUGH, CHAR_EFFECT_AURA_DARK, CHAR_EFFECT_MAX,
    }

    /// <summary>
    /// The first member is the bare prefix that the others extend, as also with SYS, IMG, EMOTE,
    /// FADE and BCHAR.
    /// </summary>
    public enum MessageType { MES, MES_CLEAR, MES_CLOSE, MES_TYPE, MES_DELAY, MES_SHAKE, MES_WAIT, MES_SIZE }
    public enum SystemType { SYS, SYS_WAIT }

    public enum ImageType
    {
        IMG, IMG_BG_SHOW, IMG_CH_SHOW, IMG_CH_CLEAR, IMG_CH_FACE, IMG_CH_LIGHT, IMG_SHAKE, IMG_JUMP, IMG_HIDE, IMG_SHOW, IMG_LAYER,
        IMG_EFFECT_SHOW, IMG_EFFECT_CLEAR, IMG_BG_EFFECT_SHOW, IMG_BG_EFFECT_CLEAR,
    }

    public enum EmoteType
    {
        EMOTE, EMOTE_LOAD_CALL, EMOTE_LOAD_WAIT, EMOTE_RELOAD_CALL, EMOTE_RELOAD_WAIT, EMOTE_UNLOAD, EMOTE_SHOW, EMOTE_SHOW_WAIT, EMOTE_PLAYTIMELINE,
        EMOTE_FACE, EMOTE_PLAYMASTER, EMOTE_CLEAR, EMOTE_CLEAR_WAIT, EMOTE_SHAKE, EMOTE_JUMP, EMOTE_LAYER, EMOTE_EFFECT_SET, EMOTE_EFFECT_CLEAR,
    }

    public enum FadeType { FADE, FADE_CINEMA_FULL, FADE_CINEMA_MIDDLE, FADE_CINEMA_CLOSE, FADE_CINEMA_FAST, FADE_IN, FADE_OUT, FADE_WAIT }
    public enum BattleType { BCHAR, BCHAR_PLAY, BCHAR_WAIT }
    public enum BranchType { IF, THEN, ELSE, IF_AND, IF_OR }
    public enum SELECTType { SELECT, SELECTCASE }
    public enum ControllType { JUMP, GOSUB, ENDSUB }
    public enum SoundType { SE_PLAY, SE_STOP, BGM_PLAY, BGM_STOP, VOICE, ADV_VOICE }
    public enum FunctionType { GET_TRUST_LV, GET_PROPOSAL_REQUEST_NAME, GET_EVENT_STAT, SET_RETURN_VALUE, RESULT_COPY }
}
