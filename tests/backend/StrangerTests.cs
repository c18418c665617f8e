/*
 * Sends the server requests that the game itself would not make and checks that they are turned
 * down in an orderly way. The first test posts broken forms to three different services; the
 * second gets past the encryption and fails at the content.
 */
using System.Net;
using System.Net.Http;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Where the servers are open to a network, anybody may send them anything.</summary>
public sealed class StrangerTests : ServerStage
{
    [Theory]
    [InlineData("application/json", "{}")]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7", "data=x")]
    [InlineData("multipart/form-data", "data")]
    [InlineData("multipart/form-data; boundary=x", "--x\r\nContent-Disposition: form-data; name=\"data\"\r\n\r\nhalf")]
    public async Task What_is_no_whole_form_is_refused(string kind, string text)
    {
        using var http = new HttpClient();
        using var content = new StringContent(text);
        // StringContent brings a header of its own, which has to go first. The new one is added
        // without validation, so that it reaches the server just as it is written here.
        content.Headers.Remove("Content-Type");
        content.Headers.TryAddWithoutValidation("Content-Type", kind);
        foreach (var path in (string[])["/api/auth/session", "/sdk/GlimmetUserTokenCreatePlayer", "/letters/inquiry/key"])
        {
            using var answer = await http.PostAsync(Server.Url + path, content);
            Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
        }
    }

    [Theory]
    [InlineData("""{"transaction_id":"1","data":{"uuid":"1","uuid":"2"}}""")]
    [InlineData("""{"transaction_id":"\ud800","data":{}}""")]
    public async Task What_no_game_writes_is_refused(string text)
    {
        // Enciphered with the server's own key and passcode, so that the text itself is judged:
        // one has the same member twice, the other half a surrogate pair. The refusal comes back
        // enciphered as well.
        var cipher = new BodyCipher(Server.Options.Settings["api.aesKey"], Server.Options.Settings["api.passcode"]);
        using var http = new HttpClient();
        using var content = new FormUrlEncodedContent([new("data", cipher.Write(text))]);
        using var answer = await http.PostAsync(Server.Url + "/api/auth/session", content);
        Assert.Contains("errors.parameter.invalid", cipher.Read(await answer.Content.ReadAsStringAsync()), StringComparison.Ordinal);
    }
}
