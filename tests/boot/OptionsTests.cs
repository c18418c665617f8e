using Tomoshibi.App;

namespace Tomoshibi.Tests;

public sealed class OptionsTests
{
    [Theory]
    [InlineData("http://lantern:8470")]
    [InlineData("http://lantern:8470/")]
    [InlineData("lantern:8470")]
    [InlineData("lantern")]
    public void A_server_is_found_however_its_address_is_typed(string typed) =>
        Assert.Equal("http://lantern:8470", Options.Parse(["--server", typed])!.Server);
}
