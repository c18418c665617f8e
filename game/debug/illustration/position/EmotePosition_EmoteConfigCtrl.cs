/*
 * Shows one character twice for placing: in a player at the table's coordinates, and through the
 * viewer's render image. Awake joins the character table with the position table into m_Emotes,
 * then Start prepares the viewer and shows a random entry. Show loads an illustration when it is
 * first needed, and Place applies it to both pictures. Both loads end in callbacks that compare
 * m_CharaID with their own character, so a late answer can't replace a newer choice.
 */
namespace Tomoshibi;

/// <summary>
/// Finds out where somebody's illustration should stand: by the numbers that the table keeps, and, beside it, as the viewer's picture.
/// The numbers are read off the screen.
/// </summary>
public sealed class EmotePosition_EmoteConfigCtrl : Component
{
    const string Illustration = "psb";

    [Wired] EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] IllustrationPlayer m_EmotePlayer = null!;
    [Wired] RawImage m_PlayerPicture = null!;

    /// <summary>
    /// Set by LoadEmote. Place uses it, so Show must not come before LoadEmote.
    /// </summary>
    EmoteCtrl m_EmoteCtrl = null!;
    List<chara_image_position_mast_VO> m_Chara_pos_elements = [];
    EmoteData[] m_Emotes = [];
    string m_CharaID = "";

    public EmoteData[] GetEmotesData() => m_Emotes;
    public IllustrationPlayer GetEmotePlayer() => m_EmotePlayer;
    public string GetCharaID() => m_CharaID;
    public void SetCharaID(string charaId) => m_CharaID = charaId;

    protected override void Awake()
    {
        m_PlayerPicture.Source = m_EmotePlayer.Picture;
        m_Chara_pos_elements = [.. chara_image_position_mast_Proxy.Asset?.elements ?? []];
        // Only characters with a row in the position table are kept; a missing table leaves the
        // list empty.
        m_Emotes = [.. (chara_mast_Proxy.Asset?.elements ?? []).Where(person => m_Chara_pos_elements.Exists(row => row.chara_id == person.chara_id))
            .Select(static person => new EmoteData { Id = person.chara_id })];
        for (var i = 0; i < m_Emotes.Length; i++)
            SetEmote(m_Emotes[i].Id, i);
    }

    protected override void Start() => LoadEmote();

    /// <summary>Begins with anybody.</summary>
    public void LoadEmote()
    {
        m_EmoteRenderImageCtrl.Init();
        m_EmoteCtrl = m_EmoteRenderImageCtrl.m_EmoteCtrl;
        m_EmoteCtrl.Init(false);
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION, 1f);
        if (m_Emotes.Length > 0)
            Show(m_Emotes[Dice.Range(0, m_Emotes.Length)].Id);
    }

    /// <summary>
    /// The first row with this id counts. Without one the entry keeps its values; index must lie
    /// within m_Emotes.
    /// </summary>
    public void SetEmote(string charaId, int index)
    {
        if (m_Chara_pos_elements.Find(row => row.chara_id == charaId) is { } row)
            (m_Emotes[index].Chara_pos, m_Emotes[index].Chara_scale) = (row.emote_position, row.emote_scale);
    }

    public void Show(string charaId)
    {
        // Set before the lookup, so even an unknown id makes the callbacks of earlier loads drop
        // their result.
        SetCharaID(charaId);
        if (Array.Find(m_Emotes, emote => emote.Id == charaId) is not { } emote)
            return;
        if (emote.Data is null)
            ResourceUtil.LoadIllustration(charaId, illustration =>
            {
                // Kept even if another character was chosen meanwhile, so the next Show can place
                // it without loading. After a null result, the next Show loads again.
                emote.Data = illustration;
                // Somebody else may have been asked for meanwhile.
                if (this != null && illustration is not null && m_CharaID == charaId)
                    Place(emote);
            });
        else
            Place(emote);
    }

    void Place(EmoteData emote)
    {
        // Takes the first two numbers as x and y; a missing position, or one with fewer than two,
        // gives (0, 0).
        var (place, scale) = (emote.Chara_pos is [var x, var y, ..] ? new Vector2(x, y) : default, emote.Chara_scale);
        m_EmotePlayer.Illustration = emote.Data;
        m_EmotePlayer.PlayTimeline("初期化", 0);
        (m_EmotePlayer.Coordinate, m_EmotePlayer.Scale) = (place, scale);
        // The player above changes at once, the viewer only when this load is done. The id
        // "c00130" asks for "c00130psb".
        m_EmoteCtrl.LoadPSB(emote.Id + Illustration, () =>
        {
            if (this == null || m_CharaID != emote.Id)
                return;
            m_EmoteCtrl.Place(place, scale);
            m_EmoteCtrl.ChangeEmoteQuality();
            m_EmoteRenderImageCtrl.OpenRq();
        });
    }
}
