/*
 * Fetches illustration data and makes a shown, placed person of it. Loads by path or by story name
 * end in a callback, while LoadPSB_Local reads its resource directly. After the callback the order
 * is Show, Place, Finish: Finish rescales what Place set to the chosen texture size, so a Place
 * after it would stay at full-size numbers. m_isFileLoaded ties this to Update, which does nothing
 * until it is true.
 */
namespace Tomoshibi;

public sealed partial class EmoteCtrl
{
    const string ILLUSTRATION = "psb";
    const string COSTUME = "cos";
    /// <summary>
    /// Leading characters of a story file's name that form the key of its position row; the three
    /// of "cos" count among the ten.
    /// </summary>
    const int CostumeIdLength = 10, CharaIdLength = 6;

    /// <summary>
    /// Also true after a path or story load that ended without data, so it means "finished" rather
    /// than "there is a picture".
    /// </summary>
    public bool IsLoadedFile() => m_isFileLoaded;

    /// <summary>Without a path it takes the clothes that the viewed character wears, and does not call back.</summary>
    public void LoadPSB(string? filepath, Action? callBack)
    {
        m_isFileLoaded = false;
        if (string.IsNullOrEmpty(filepath))
        {
            m_EmotePlayer.DestroyData();
            filepath = SVO.on_view_chara.costume_id + ILLUSTRATION;
            callBack = null;
        }
        // Kept before the request starts, since the answer is compared with it: if A is asked for
        // and then B, A's late answer finds B here and is dropped. The story loads neither set nor
        // check it.
        m_filename = filepath;
        ResourceUtil.LoadPSB(filepath, file =>
        {
            // Somebody else may have been asked for meanwhile.
            if (m_filename == filepath)
                LoadPSBCallback(file);
        }, callBack);
    }

    /// <summary>For stories, whose files are named by character or costume.</summary>
    public void LoadPSB_FromAssetBundle(string filename, Action<string, DataAsset?>? cacheCallback)
    {
        m_isFileLoaded = false;
        ResourceUtil.LoadAdventurePSB(filename, (name, file) =>
        {
            // The caller gets the file first, null included, and may keep it for SetAdventurePSB.
            cacheCallback?.Invoke(name, file);
            cbLoadPSB_FromAssetBundle(name, file);
        });
    }

    public void SetAdventurePSB(string filename, DataAsset? psb)
    {
        m_EmotePlayer.DestroyData();
        cbLoadPSB_FromAssetBundle(filename, psb);
    }

    public void LoadPSB_Local(string filename)
    {
        m_isFileLoaded = false;
        m_EmotePlayer.DestroyData();
        // On failure the flag stays false and Update keeps idle, unlike the loads with a callback,
        // which count missing data as finished.
        if (!LoadPSB_Local2(filename))
            return;
        BeginAnew();
        Place(Vector2.Zero, 1f);
        m_isFileLoaded = true;
    }

    /// <summary>Only puts the data into the player. False when there is none.</summary>
    public bool LoadPSB_Local2(string filename)
    {
        if (Resources.Load<Illustration>($"{AdventureConst.PSBAssetBundleName}/{filename}") is not { } illustration)
            return false;
        m_EmotePlayer.Illustration = illustration;
        return true;
    }

    public void UnloadPSB()
    {
        m_isFileLoaded = false;
        // EmoteRenderImageCtrl calls this while it is being destroyed, so the player is checked
        // before it is touched.
        if (m_EmotePlayer == null)
            return;
        Close();
        m_EmotePlayer.DestroyData();
    }

    void LoadPSBCallback(DataAsset? file)
    {
        if (m_EmotePlayer == null)
            return;
        if (file is null)
        {
            m_isFileLoaded = true;
            return;
        }
        Show(file.Name);
        // Without a row, or with fewer than two numbers, Place is skipped: the former placement
        // stays, and placedFor still tells Finish which share it was meant for.
        if (SVO.on_view_chara.m_chara_image_position_mast_VO is { emote_position: [var x, var y, ..] } row)
            Place(new(x, y), row.emote_scale);
        Finish();
    }

    void cbLoadPSB_FromAssetBundle(string sAssetName, DataAsset? file)
    {
        if (m_EmotePlayer == null)
            return;
        m_EmotePlayer.DestroyData();
        if (file is null)
        {
            // Whoever waits for it goes on without.
            m_isFileLoaded = true;
            return;
        }
        Show(sAssetName);
        var length = sAssetName.StartsWith(COSTUME, StringComparison.Ordinal) ? CostumeIdLength : CharaIdLength;
        // Math.Min keeps a name shorter than its key length from overrunning the range; it is then
        // looked up whole.
        if (chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(
            sAssetName[..Math.Min(length, sAssetName.Length)]) is { adv_emote_position: [var x,
                var y, ..] } row)
            Place(new(x, y), row.adv_emote_scale);
        else
            Place(Vector2.Zero, 1f);
        Finish();
    }

    void Show(string assetName)
    {
        ResourceUtil.LoadEmoteAsset(assetName, illustration => m_EmotePlayer.Illustration = illustration);
        BeginAnew();
    }

    void BeginAnew()
    {
        m_EmotePlayer.PlayTimeline("初期化", 0);
        Open();
        // Stops the queue of the previous picture, which Update would otherwise go on stepping.
        m_IsAnimate = m_AnimationLoopRq = false;
        m_AnimateElapseTime = 0f;
    }

    /// <summary>By the numbers of the tables, which are those of the full texture; <see cref="ChangeEmoteQuality"/> brings them to the present one.</summary>
    public void Place(Vector2 position, float scale)
    {
        m_EmotePlayer.Coordinate = position;
        m_EmotePlayer.Scale = scale;
        // If the chosen texture is half the full one, a coordinate of 100 becomes 50 and placedFor
        // 0.5; a second ChangeEmoteQuality then multiplies by 0.5 / 0.5 and changes nothing.
        placedFor = 1f;
    }

    void Finish()
    {
        m_isFileLoaded = true;
        m_EmotePlayer.StepUpdate = SVO.m_EmoteStepUpdate;
        ChangeEmoteQuality();
        MemUtil.CollectAsset();
    }
}
