/*
 * Starts the game server over a temporary folder and checks over HTTP that content files come with
 * or without a version in the path, in part when a range is asked for, and that nothing outside
 * the content folder is given out.
 */
using System.Net;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class ContentServerTests
{
    [Fact]
    public async Task Files_are_served_with_and_without_a_version_and_nothing_beside_them()
    {
        var folder = Directory.CreateTempSubdirectory("tomoshibi").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "content", "mov"));
        File.WriteAllText(Path.Combine(folder, "content", "mov", "a.mov"), "0123456789");
        // This file lies right beside the content folder, so the attempts to reach it below aim at
        // something that exists.
        File.WriteAllText(Path.Combine(folder, "secret"), "no");
        // The server is disposed of at the end of this block, before its folder is deleted.
        await using (var server = await GameServer.Start(new()
        {
            DataFolder = Path.Combine(folder, "data"),
            ContentFolder = Path.Combine(folder, "content"),
            Settings = new Dictionary<string, string> { ["api.aesKey"] = "017084042003091069118065021108009070088027055112", ["api.passcode"] = "x" },
        }))
        {
            using var client = new HttpClient();
            async Task<string> Get(string path) =>
                await client.GetAsync(server.Url + path) is { StatusCode: HttpStatusCode.OK } answer ? await answer.Content.ReadAsStringAsync() : "none";
            Assert.Equal("0123456789", await Get("/content/mov/a.mov"));
            Assert.Equal("0123456789", await Get("/content/v7/mov/a.mov"));
            // Bytes from 7 to the end of ten are the last three, 789.
            using var rest = new HttpRequestMessage(HttpMethod.Get, server.Url + "/content/v7/mov/a.mov") { Headers = { Range = new(7, null) } };
            using var part = await client.SendAsync(rest);
            Assert.Equal((HttpStatusCode.PartialContent, 3, "789"),
                (part.StatusCode, part.Content.Headers.ContentLength, await part.Content.ReadAsStringAsync()));
            Assert.Equal("none", await Get("/content/mov/b.mov"));
            Assert.Equal("none", await Get("/content/%2e%2e/secret"));
            Assert.Equal("none", await Get("/content/v7/..%2f..%2fsecret"));
            // Path.Combine drops its first part when the second is an absolute path, so such a
            // path has to be refused as well.
            Assert.Equal("none", await Get("/content/" + Uri.EscapeDataString(Path.Combine(folder, "secret"))));
        }
        Directory.Delete(folder, recursive: true);
    }
}
