/*
 * Checks that the client's body cipher and the server's read each other's text, and that program
 * versions are ordered by the numbers in them. The settings are loaded first, since the server's
 * cipher is built from the key and passcode they hold.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class CipherTests
{
    [Fact]
    public void Client_and_server_read_each_other()
    {
        ServerSettings.Load(Path.Combine(AppContext.BaseDirectory, "server.json"));
        var client = new PravostCrypt();
        var server = new BodyCipher(ServerSettings.ProdAesKey, ServerSettings.Passcode);
        const string Text = """{"data":{"name":"灯火"},"os":"A","version":"5.6.0"}""";

        var request = client.EnCrypt(Text);
        Assert.Equal(request.ToUpperInvariant(), request);
        // Requests are written in capitals, yet answers in small letters must be read as well.
        Assert.Equal(Text, server.Read(request));
        Assert.Equal(Text, client.Decrypt(server.Write(Text).ToLowerInvariant()));
        Assert.Equal("{plain", client.Decrypt("{plain"));
        Assert.Equal("", client.Decrypt("no cipher at all"));
        Assert.Null(server.Read("00FF"));
    }

    /// <summary>
    /// 5.10.0 counts as newer than 5.6.0, which a comparison of plain text would deny. A required
    /// version of two parts, or an empty one, asks for no update.
    /// </summary>
    [Theory]
    [InlineData("5.6.0", "5.7.0", true)]
    [InlineData("5.6.0", "5.6.1", true)]
    [InlineData("5.6.0", "5.5.9", false)]
    [InlineData("5.6.0", "5.10.0", true)]
    [InlineData("5.6.0", "6.0", false)]
    [InlineData("5.6.0", "", false)]
    public void An_older_program_is_told_to_update(string own, string required, bool older) => Assert.Equal(older, APIProxy.IsOlder(own, required));
}
