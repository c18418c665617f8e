/*
 * Opens a player session over the served content in the resources and checks that the pictures,
 * story parts, movies and sounds named in the server's replies really exist there. Each list is
 * filled by a callback, so the session has to wait for its proxy before the list is read.
 */
namespace Tomoshibi.Tests;

public sealed class ContentOffersTests : Stage
{
    [Fact]
    public void What_the_server_offers_can_be_had()
    {
        var served = Path.Combine(Resources.Folder, "server");
        using var session = new PlayerSession(content: served);

        List<WebAssetImageVO> pictures = [];
        ResourceProxy.LoadingImageList(list => pictures = list);
        session.Until(ResourceProxy.m_LoadingImageList);
        Assert.NotEmpty(pictures);
        Assert.Equal(pictures.Count, pictures.DistinctBy(static picture => picture.id).Count());
        // Decoding the picture also catches a file that exists but is no image.
        Assert.All(pictures, picture => Assert.NotNull(Texture.Decode(File.ReadAllBytes(Path.Combine(served, "images", picture.image_url)))));

        var quests = new BaseProxy();
        List<string> parts = [];
        quests.Call("QuestList", [], data =>
        {
            parts = DictionaryUtil.GetListDictionary(DictionaryUtil.GetDictionary(data!, "main")!, "part")
                .ConvertAll(static part => DictionaryUtil.GetString(part!, "part_image_url"));
            // This proxy is called directly, so the callback itself has to mark the task as
            // finished, or the wait below would not end.
            quests.m_callback_task_finish = true;
        }, null);
        session.Until(quests);
        Assert.NotEmpty(parts);
        Assert.All(parts, address => Assert.True(File.Exists(Path.Combine(served, "images", address)), "a part of the story has no picture"));

        List<ArchiveContentVO> archive = [];
        ResourceProxy.ArchiveContentsList(list => archive = list);
        session.Until(ResourceProxy.m_ArchiveContentsList);
        Assert.Contains(archive, static content => content.IsSoundContent && content.IsBGM);
        Assert.All(archive.Where(static content => content.IsMovieContent),
            content => Assert.True(File.Exists(Path.Combine(served, "mov", content.filename + ".usm"))));
        // Gives the names of the cues in a sheet; a missing sheet throws and so fails the test.
        HashSet<string> CuesOf(string sheet) =>
            [.. CueSheetFile.Read(File.ReadAllBytes(Path.Combine(served, "ExternalSounds", "Android", sheet + ".acb")))!.Select(static cue => cue.Name)];
        var (music, effects) = (CuesOf("external_bgm"), CuesOf("external_se_outgame"));
        // A character song lies in a sheet of its own, named with the battle prefix in place of
        // the outgame one, and other music in the common sheet.
        Assert.All(archive.Where(static content => content.IsBGM), content => Assert.Contains(content.filename, Adx2Const.IsCharaSongBGMKey(content.filename)
            ? CuesOf($"CharaSong/charasong_{content.filename.Replace(Adx2Const.OUTGAME_CHARASONG_PREFIX, Adx2Const.BATTLE_CHARASONG_PREFIX)}") : music));
        Assert.Equal(12, archive.Count(content => content.IsSE && effects.Contains(content.filename)));
    }
}
