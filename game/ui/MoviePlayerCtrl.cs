/*
 * Plays a movie on a plane before the main camera and reports its progress through SequenceValue.
 * The owner calls Init, then Play, and watches IsStarted and IsEnd. Update moves the state on: to
 * Running when the first picture is ready, to End when the movie is over. A tap on the plane
 * pauses it behind a dialog, whose buttons lead to Resume or ChooseSkip. Reaching End cleans
 * nothing up; the music's volume returns when this object is destroyed.
 */
namespace Tomoshibi;

/// <summary>Shows one downloaded movie over the whole screen. A tap asks whether to skip it.</summary>
public sealed partial class MoviePlayerCtrl : Component
{
    /// <summary>
    /// Runs from Init through Running to End, with Pause only while the skip dialog is asked. Init
    /// goes straight to End when the movie can't be prepared.
    /// </summary>
    public enum Sequence { Init, Running, Pause, End }

    const string MOVIE_DIR = "Movies";
    const string PLAYER_NAME = "MoviePlayer";
    /// <summary>
    /// Half the height that the flat camera sees: the plane reaches from -5 to 5, so it is 10 units
    /// high at scale 1.
    /// </summary>
    const float CAMERA_SIZE = 5f;

    Node MoviePlane = null!;
    MoviePlayer MovieCtrl = null!;
    Material? material;
    Camera? CameraObj;
    int MovieWidth, MovieHeight;
    bool SkippableFlg, m_IsInit, m_IsPlayed;
    float BgmVolumeBackup, m_MovieSoundVolume;

    public Sequence SequenceValue { get; private set; }

    /// <summary>
    /// A name that leads out of the folder counts as a missing file.
    /// </summary>
    public static bool IsExistMovieFile(string fileName) => MoviePath(fileName) is { } path && File.Exists(path);

    /// <summary>Null when the name, which servers give, would lead out of the folder of movies.</summary>
    static string? MoviePath(string fileName) => Files.Below(Path.Combine(Files.DataFolder, MOVIE_DIR), fileName);

    public void Init(string fileName, int movieWidth, int movieHeight, bool skippableFlg)
    {
        (MovieWidth, MovieHeight, SkippableFlg) = (movieWidth, movieHeight, skippableFlg);
        CameraObj = Camera.Main;
        if (CameraObj != null)
        {
            CameraObj.IsFlat = true;
            CameraObj.FlatSize = CAMERA_SIZE;
            CameraObj.Clear = CameraClear.Color;
            CameraObj.Background = Color.Black;
        }

        MoviePlane = CreatePlane();
        MovieCtrl = MoviePlane.Add<MoviePlayer>();
        // The rest of Init still runs after a failure, and a caller that polls IsEnd goes on at
        // once instead of waiting for a picture.
        if (!MovieCtrl.Prepare(MoviePath(fileName) ?? ""))
            SequenceValue = Sequence.End;
        // Read once here, so a later change of the setting doesn't reach a movie that is already
        // prepared.
        m_MovieSoundVolume = Preferences.GetFloat(OutGameConst.settingSoundPrefsKeys[0], OutGameConst.settingSoundDefaultValues[0]);
        MovieCtrl.Volume = m_MovieSoundVolume;
        Log.Info($"ムービー音量 : {m_MovieSoundVolume}");
        Device.KeepsAwake = true;
        m_IsInit = true;
    }

    /// <summary>As high as the camera sees, and nothing until the first picture is there.</summary>
    Node CreatePlane()
    {
        var place = CameraObj != null ? CameraObj.Node.Position : Vector3.Zero;
        var plane = new Node("MoviePlane", Node) { Position = new(place.X, place.Y, 0f), LocalScale = Vector3.Zero };
        // Gives IsOnMovie something to hit. It has the size of the mesh and scales with the plane,
        // so taps beside the picture don't count.
        plane.Add<BoxCollider>().Size = new(CAMERA_SIZE * 2f, CAMERA_SIZE * 2f, 0.1f);
        var renderer = plane.Add<MeshRenderer>();
        // Corners run clockwise from the lower left; the two triangles share the diagonal from
        // there to the upper right.
        renderer.Mesh = new()
        {
            Vertices = [Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)],
            Triangles = [[0, 1, 2, 2, 3, 0]],
        };
        renderer.Materials.Add(material = new(Material.Find("Blend/Opaque")!) { Color = Color.Black });
        return plane;
    }

    /// <summary>
    /// Corner(-1, 1) lies at (-5, 5, 0) and takes the texture's point (0, 1).
    /// </summary>
    static Vertex Corner(int x, int y) => new(new(x * CAMERA_SIZE, y * CAMERA_SIZE, 0f), Color.White, new((x + 1) / 2f, (y + 1) / 2f));

    /// <summary>The game's music is silent meanwhile.</summary>
    public void Play()
    {
        MovieCtrl.Play();
        // The volume must be read before it is silenced. Call Play once: a second call would keep
        // the silence as the volume to restore.
        BgmVolumeBackup = SA.m_SoundManagerCtrl.GetMainVolume(Adx2Const.CATEGORY.BGM);
        SA.m_SoundManagerCtrl.SetMainVolume(Adx2Const.CATEGORY.BGM, 0f);
        m_IsPlayed = true;
    }

    /// <summary>
    /// Leaves SequenceValue alone, so this call by itself doesn't make IsEnd true.
    /// </summary>
    public void Stop() => MovieCtrl.Stop();

    /// <summary>
    /// Only marks the end, and only for a skippable movie; playback itself isn't stopped here.
    /// </summary>
    public void Skip()
    {
        if (SkippableFlg)
            SequenceValue = Sequence.End;
    }

    public bool IsStarted() => SequenceValue != Sequence.Init;
    public bool IsEnd() => SequenceValue == Sequence.End;

    protected override void Update()
    {
        if (!m_IsInit)
            return;
        // Neither branch applies during Pause, so an open dialog holds the state until it is
        // answered.
        if (SequenceValue == Sequence.Running && MovieCtrl.HasEnded)
            SequenceValue = Sequence.End;
        else if (SequenceValue == Sequence.Init && MovieCtrl.IsReady)
        {
            material!.MainTexture = MovieCtrl.Picture;
            material.Color = Color.White;
            FitAspect();
            SequenceValue = Sequence.Running;
        }

        // Only the first finger counts, and only in the frame it comes down.
        if (Input.Touches is [{ Phase: TouchPhase.Began } touch, ..] && IsOnMovie(touch.Position))
            ShowSkipDialog();
    }

    void FitAspect()
    {
        // The plane is square, so its width is scaled by the movie's aspect. A 16:9 movie on a 4:3
        // screen gets the factor 0.75 and the scale (1.33, 0.75), which is 13.3 by 7.5 units; on a
        // wider screen it keeps the full height.
        if (MovieWidth != -1 && MovieHeight != -1)
            MoviePlane.LocalScale = FitAspect((float)MovieWidth / MovieHeight, Window.Size.X / Window.Size.Y);
    }

    /// <summary>The whole height, or the whole width where the screen is narrower than the movie.</summary>
    public static Vector3 FitAspect(float movieAspect, float screenAspect) =>
        new Vector3(movieAspect, 1f, 1f) * (screenAspect < movieAspect ? screenAspect / movieAspect : 1f);

    bool IsOnMovie(Vector2 point)
    {
        if (CameraObj == null)
            return false;
        var (origin, direction) = CameraObj.ScreenToRay(point);
        var hit = Collider.Cast(origin, direction);
        // The plane is a child of this object, whose name must therefore contain "MoviePlayer", or
        // no tap is recognised.
        return hit != null && hit.Node.Parent != null && hit.Node.Parent.Name.Contains(PLAYER_NAME);
    }

    public void ShowSkipDialog()
    {
        var dialog = SA.m_CommonDialogCtrl;
        // A tap before the first picture, after the end or while another dialog is up is dropped.
        if (SequenceValue != Sequence.Running || !dialog.IsClose())
            return;
        SequenceValue = Sequence.Pause;
        dialog.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_NONE);
        dialog.OpenRq(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("MOVIE_PLAY_SKIP_MESSAGE"),
            true, text_mast_Proxy.Get_string("TEXT_CLOSE"), Resume, false, "", null,
            true, text_mast_Proxy.Get_string("MOVIE_PLAY_SKIP_BUTTON_TEXT"), ChooseSkip, false, true);
        MovieCtrl.IsPaused = true;
    }

    void Resume()
    {
        CloseDialog();
        MovieCtrl.IsPaused = false;
        SequenceValue = Sequence.Running;
    }

    /// <summary>A movie that must be seen goes on: otherwise nothing could follow.</summary>
    void ChooseSkip()
    {
        // The dialog offers skipping for every movie; the refusal comes only here.
        if (!SkippableFlg)
        {
            Resume();
            return;
        }
        CloseDialog();
        Skip();
    }

    static void CloseDialog()
    {
        SA.m_CommonDialogCtrl.CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
    }

    protected override void OnDestroy()
    {
        // The plane goes with this object and ends its movie.
        if (!m_IsPlayed)
            return;
        // Play alone fills the backup, so without the return above an unplayed movie would set the
        // music to 0.
        SA.m_SoundManagerCtrl.SetMainVolume(Adx2Const.CATEGORY.BGM, BgmVolumeBackup);
        Device.KeepsAwake = false;
    }
}
