/*
 * Fills in the birthday dialog as a player would and presses its button, with the clock set to
 * June 2019. It compares what the fields show in the end and whether the dialog reports the input
 * as wrong.
 */
namespace Tomoshibi.Tests;

/// <summary>When the player was born, before the first purchase for money.</summary>
public sealed class BirthdayTests : Stage
{
    public BirthdayTests()
    {
        MasterTables.AsWritten();
        AddServices();
        Copy("ui/common_dialog");
        Clock.Use(new SetClock("2019-06-15 03:00:00"));
    }

    /// <summary>
    /// The month must be over: May 2019 is taken, June, still running, is not. Fields are first
    /// brought into bounds: 1850 and 0 become 1900 and 1, while 2035 and 13 become 2020 and 12,
    /// which is still to come.
    /// </summary>
    [Theory]
    [InlineData("1850", "0", "1900", "1", true)]
    [InlineData("2018", "12", "2018", "12", true)]
    [InlineData("2019", "5", "2019", "5", true)]
    [InlineData("2019", "6", "2019", "6", false)]
    [InlineData("2035", "13", "2020", "12", false)]
    [InlineData("まだ", "6", "", "6", false)]
    [InlineData("1990", "", "1990", "", false)]
    public void Only_a_month_that_has_been_is_taken(string year, string month, string shownYear, string shownMonth, bool isTaken)
    {
        var dialog = Copy<ShopRegisterBirthDayDialogCtrl>("shop/birthday");
        dialog.Init();
        // Stays null if the dialog never answers, which fails the test for either expectation.
        bool? isWrong = null;
        dialog.OpenRqWithRegister(wrong => isWrong = wrong, null, null);
        var (years, months) = (Field("Year"), Field("Month"));
        (years.Value, months.Value) = (year, month);
        // Leaving a field is what corrects it, so both come before the button.
        dialog.OnInputFinishYear();
        dialog.OnInputFinishMonth();
        dialog.Node.Find("Panel/Register")!.Get<ButtonCtrl>()!.OnPointerClick(new());
        Assert.Equal((shownYear, shownMonth, !isTaken), (years.Value, months.Value, isWrong));

        InputField Field(string name) => dialog.Node.Find("Panel/Inputs/" + name)!.Get<InputField>()!;
    }
}
