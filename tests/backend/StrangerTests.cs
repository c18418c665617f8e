using System.Net;
using System.Net.Http;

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
        content.Headers.Remove("Content-Type");
        content.Headers.TryAddWithoutValidation("Content-Type", kind);
        foreach (var path in (string[])["/api/auth/session", "/sdk/GlimmetUserTokenCreatePlayer", "/letters/inquiry/key"])
        {
            using var answer = await http.PostAsync(Server.Url + path, content);
            Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
        }
    }
}
