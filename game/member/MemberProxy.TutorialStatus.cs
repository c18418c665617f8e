/*
 * Numbers the steps of the tutorial. The numbers are what TutorialProgress sends and what
 * tutorial_progress stores, so a step must keep its value.
 */
namespace Tomoshibi;

public static partial class MemberProxy
{
    /// <summary>The steps of a first evening, kept under the battle's category.</summary>
    public enum TutorialStatus
    {
        START = 0,
        FINISH_ADV1 = 1,
        FINISH_MOVIE = 2,
        FINISH_EMOTE_AND_TERMS_AND_ADV2 = 3,
        FINISH_INPUT_NAME = 4,
        FINISH_ADV3 = 5,
        FINISH_ADV4 = 6,
        CLEAR_QUEST_1_1 = 7,
        CLEAR_QUEST_1_2 = 8,
        CLEAR_QUEST_1_3 = 9,
        CLEAR_QUEST_1_4 = 10,
        /// <summary>
        /// The numbers jump from 10 to 21, so they can't be used to count steps.
        /// </summary>
        FINISH_EMOTE_AND_TERMS = 21,
        FINISH_NEW_PLAYER_INTRODUCTION_MESSAGE = 22,
        FINISH_INPUT_NAME_NEW = 23,
        FINISH_BATTLE_INTRODUCTION_MESSAGE = 24,
        FINISH_BATTLE_TUTORIAL = 25,
        FINISH_GACHA_INTRODUCTION_MESSAGE = 26,
        FINISH_ASSET_FILE_DELETE = 27,
        FINISH_MOVIE_NEW = 28,
        /// <summary>
        /// With the battle category, this value also makes TutorialProgress report the finished
        /// tutorial to the install tracking.
        /// </summary>
        TUTORIAL_END = 99,
    }
}
