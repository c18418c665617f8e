namespace Tomoshibi;

/// <summary>A song, a voice or a movie in the archive.</summary>
public sealed partial class ArchiveContentVO
{
    [Answered("resources_id")] public string resource_id = "";
    /// <summary>Place within its category.</summary>
    [Answered] public int no;
    [Answered] public int main_category_type, sub_category_type;
    /// <summary>Cue of a sound, or name of a movie without its ending.</summary>
    [Answered] public string filename = "";
    [Answered] public string main_title_text = "", sub_title_text = "";
    public WebAssetImageVO cms_param = new();

    public ArchiveContentVO() { }

    public ArchiveContentVO(Dictionary<string, object?> data)
    {
        AnswerReader.Fill(this, data);
        cms_param = new()
        {
            image_url = DictionaryUtil.GetString(data, "url"),
            fromdt = DictionaryUtil.GetLong(data, "fromdt"), todt = DictionaryUtil.GetLong(data, "todt")
        };
    }

    public enum ARCHIVE_CONTENT_MAIN_CATEGORY { SOUND = 1, MOVIE }
    public enum ARCHIVE_CONTENT_SUB_CATEGORY { SOUND_CATEGORY_START, CHARACTER_SONG, VOICE,
        SOUND_CATEGORY_END, MOVIE_CATEGORY_START = 100, DEFAULT, MOVIE_CATEGORY_END }

    public bool IsSoundContent => main_category_type == (int)ARCHIVE_CONTENT_MAIN_CATEGORY.SOUND;
    public bool IsMovieContent => main_category_type == (int)ARCHIVE_CONTENT_MAIN_CATEGORY.MOVIE;
    /// <summary>Played as music.</summary>
    public bool IsBGM => sub_category_type == (int)ARCHIVE_CONTENT_SUB_CATEGORY.CHARACTER_SONG;
    /// <summary>Played as a sound effect.</summary>
    public bool IsSE => sub_category_type == (int)ARCHIVE_CONTENT_SUB_CATEGORY.VOICE;
}
