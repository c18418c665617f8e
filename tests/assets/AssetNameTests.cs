/*
 * Checks how ids become the group of a story and the path of a face picture.
 */
namespace Tomoshibi.Tests;

public sealed class AssetNameTests
{
    /// <summary>
    /// Ids of characters and events lose their trailing digits: c00130101 gives c00130 and
    /// ev12345601 gives ev123456. An id of no known form gives null.
    /// </summary>
    [Theory]
    [InlineData("m1000001", "main")]
    [InlineData("1000001", "main")]
    [InlineData("c00130101", "c00130")]
    [InlineData("ev12345601", "ev123456")]
    [InlineData("prologue", null)]
    public void Stories_lie_together_by_what_they_belong_to(string id, string? group) => Assert.Equal(group, ResourceUtil.GroupOfStory(id));

    /// <summary>
    /// The file name drops the c of a character but keeps a costume's id whole.
    /// </summary>
    [Theory]
    [InlineData("c00130", "Assets/ExternalResources/character_image/c00130/face_image/c_banner_00130.png")]
    [InlineData("cos0013001", "Assets/ExternalResources/costume/cos0013001/face_image/c_banner_cos0013001.png")]
    public void Faces_of_costumes_lie_with_the_costume(string wearer, string name) => Assert.Equal(name, ResourceUtil.FaceOf(wearer));
}
