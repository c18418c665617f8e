/*
 * Checks the figures that PeopleMaker builds from the character descriptions in the content
 * folder. The files come back in memory under their names and are read again through Illustration
 * and Figure, so a label counts as present when the reader finds it.
 */
using Tomoshibi.Content;

namespace Tomoshibi.Tests.Content;

public sealed class FigureTests
{
    static FigureFiles Make(string id) =>
        PeopleMaker.Make(Path.Combine(Sources.Around(AppContext.BaseDirectory).Folder, "characters", id + ".json"));

    /// <summary>The labels that program code and game constants name.</summary>
    [Fact]
    public void A_person_can_do_what_the_game_asks_of_everybody()
    {
        var files = Make("c00910").Files;
        var illustration = Illustration.Read("c00910", files["illustration.bytes"])!.Data;
        // Only labels that are missing make the test fail; a person may have more timelines than
        // these.
        string[] asked =
        [
            "初期化", "平常", "動作リセット", "腕タイプ_4", "登場", "登場動作", "照れ01", "照れ02", "照れ03", "照れ動作", "灯り表示", "灯り非表示", "頬染表示",
            "お手入れ用01", "お手入れ用02", "お手入れ用03", "お手入れ用A", "お手入れ用B", "お手入れ用C",
        ];
        Assert.Empty(asked.Except(illustration.Timelines.Select(timeline => timeline.Name)));
        Assert.Contains(illustration.Variables, variable => variable.Name == "face_talk");
        // Compared as a whole and in sorted order, so an additional group fails as much as a
        // missing one.
        Assert.Equal(["bust", "hair", "parts"], illustration.Swings.Select(swing => swing.Group).Distinct().Order());

        var toy = Figure.Read("c00910", files["mini.bytes"])!.Data;
        Assert.Empty(new[] { "stand", "move", "clear1_1", "clear", "ui_clear", "ui_attack", "damage", "down", "attack1_1" }
            .Except(toy.Animations.Select(animation => animation.Name)));
        Assert.Contains(toy.Skins, skin => skin.Name == "normal");
    }

    [Fact]
    public void The_same_description_gives_the_same_bytes()
    {
        // Made a second time and compared byte for byte, so chance or the time of day must not
        // enter the files.
        var first = Make("o01010").Files;
        Assert.All(Make("o01010").Files, file => Assert.Equal(first[file.Key], file.Value));
    }
}
