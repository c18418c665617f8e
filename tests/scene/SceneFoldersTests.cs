/*
 * Reads the source tree itself: for each SQ_*.xml under content/screens it looks in the folder of
 * the same name under game for code that begins with the screen's name, and under tests for at
 * least one C# file.
 */
using Tomoshibi.Content;

namespace Tomoshibi.Tests;

public sealed class SceneFoldersTests
{
    /// <summary>Whoever has found a scene's screen knows where its code and its tests are.</summary>
    [Fact]
    public void A_scene_has_its_screen_code_and_tests_in_folders_of_one_name()
    {
        var root = Sources.Around(AppContext.BaseDirectory).Root;
        var screens = Directory.GetFiles(Path.Combine(root, "content", "screens"), "SQ_*.xml", SearchOption.AllDirectories);
        // Assert.All passes on an empty list, so a wrong folder would otherwise go unnoticed.
        Assert.NotEmpty(screens);
        Assert.All(screens, screen =>
        {
            // Only the first folder counts: shop/SQ_Shop.xml and shop/more/SQ_Shop.xml both give
            // "shop".
            var feature = Path.GetRelativePath(Path.Combine(root, "content", "screens"), screen).Split(Path.DirectorySeparatorChar)[0];
            Assert.NotEmpty(Directory.GetFiles(Path.Combine(root, "game", feature),
                $"{Path.GetFileNameWithoutExtension(screen)}*.cs", SearchOption.AllDirectories));
            Assert.NotEmpty(Directory.GetFiles(Path.Combine(root, "tests", feature), "*.cs", SearchOption.AllDirectories));
        });
    }
}
