/*
 * Checks three static calculations of the character pages with plain numbers, so neither a stage
 * nor master tables are needed.
 */
using static Tomoshibi.CharaPhoneticResizer;

namespace Tomoshibi.Tests;

public class LookAndSpeechTests
{
    [Theory]
    [InlineData(19, 1, 1)]
    [InlineData(20, 2, 2)]
    [InlineData(28, 2, 3)]
    [InlineData(35, 3, 4)]
    [InlineData(44, 3, null)]
    public void Trust_opens_earlier_ways_to_speak_and_tells_what_comes_next(int trustLevel, int highest, int? message)
    {
        Assert.Equal(highest, (int)CharacterFacialExpressionAndSpeechDialogCtrl.TrustStateCalculation(trustLevel));
        Assert.Equal(message, CharacterFacialExpressionAndSpeechDialogCtrl.MessageAt(trustLevel));
    }

    /// <summary>
    /// Up to 4 letters the factor is 0.5, from 8 on 0.3, and between them it slides: 6 letters give
    /// 30 * 0.4 = 12.
    /// </summary>
    [Theory]
    [InlineData(2, 15)]
    [InlineData(6, 12)]
    [InlineData(20, 9)]
    public void The_reading_is_as_large_as_the_names_length_allows(int nameLength, int size) =>
        Assert.Equal(size, ReadingSize(nameLength, 30, new() { CharacterNum = 4, ScaleFactor = 0.5f }, new() { CharacterNum = 8, ScaleFactor = 0.3f }));

    /// <summary>
    /// 359.95 is 0.05 short of a full turn and counts as 0; 89.8 is 0.2 away and hasn't arrived.
    /// </summary>
    [Theory]
    [InlineData(359.95f, 0f, true)]
    [InlineData(270.05f, -90f, true)]
    [InlineData(89.8f, 90f, false)]
    public void A_turn_has_arrived_whichever_way_its_angle_is_counted(float angle, float target, bool isThere) =>
        Assert.Equal(isThere, CharacterViewUICtrl.IsAt(angle, target));
}
