/*
 * Shows one illustration at a time on a stand and lets buttons step its drawing settings, so that
 * its look can be weighed against the frame rate. Awake ties the buttons to their handlers, Start
 * loads the first person, and Update measures the frame rate. Each parameter step takes the new
 * value and the new state from one switch and then refreshes the text. The steps work on one
 * player: those for texture, size and view all write its Scale, so the last one pressed decides.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>How fine an illustration must be: three people in space, with steps of texture, nets, forces, view and size, and what they cost.</summary>
public sealed class TestEmoteScene : Component
{
    public enum EmoteParamState { Normal, Light, SuperLight, UltraLight, Minimum }
    public enum EmoteScaleState { Normal, Light, SuperLight, UltraLight, Minimum }
    public enum EmotePlayerState { Nuvemar, Wavelan, Karvess }

    const float MeterTime = 0.5f;
    /// <summary>
    /// Where the stand goes after a change of person, and also the place of the Normal view.
    /// </summary>
    static readonly Vector3 firstPlace = new(-1f, 2f, -3f);

    [Wired] Camera mainCamera = null!;
    [Wired] IllustrationPlayer m_EmotePlayer = null!;
    [Wired] Node m_Stand = null!;
    [Wired] RawImage m_Picture = null!;
    [Wired] ButtonCtrl エモート変更ボタン = null!, 驚くボタン = null!, 普通ボタン = null!, パラムテクスチャーボタン = null!, パラムメッシュボタン = null!, 倍率ボタン = null!, カメラViewボタン = null!,
        位置変更ボタン = null!, Scale変更ボタン = null!, ScaleCut変更ボタン = null!;
    [Wired] Text fpsText = null!, paramText = null!;
    /// <summary>Ids of those who are shown.</summary>
    [Wired] string ヌヴェマル = "", ウェヴェラン = "", カルヴェス = "";
    [Wired] Vector3 通常位置, マイページ位置;
    /// <summary>One for each step of size; the second ones are for a picture that leaves out what no page shows.</summary>
    [Wired] Vector3[] マイページScale位置 = [], マイページ描画外カットScale位置 = [];
    /// <summary>
    /// Indexed by emoteScaleState like the two arrays above, so each of the three needs five
    /// entries; a shorter one throws when its missing step is reached.
    /// </summary>
    [Wired] Vector2[] マイページ描画外カットCoord = [];

    int frameCount;
    double prevTime;
    /// <summary>
    /// Each state names the step applied last. They begin at Normal without writing anything to the
    /// player, so the first press of a button goes to Light.
    /// </summary>
    EmoteParamState emoteParamStateTex, emoteParamStateMesh, emoteParamStateRatio;
    EmoteScaleState emoteScaleState;
    EmotePlayerState emotePlayerState;
    /// <summary>
    /// Changed by 位置変更 alone; the other methods that move the stand leave it as it is.
    /// </summary>
    bool 通常位置か = true;

    protected override void Awake()
    {
        m_Picture.Source = m_EmotePlayer.Picture;
        エモート変更ボタン.SetOnPointerClickCallback(エモート変更);
        驚くボタン.SetOnPointerClickCallback(驚くアニメーション);
        普通ボタン.SetOnPointerClickCallback(普通アニメーション);
        パラムテクスチャーボタン.SetOnPointerClickCallback(ChangeParamTex);
        パラムメッシュボタン.SetOnPointerClickCallback(ChangeParamMesh);
        倍率ボタン.SetOnPointerClickCallback(ChangeParamRatio);
        カメラViewボタン.SetOnPointerClickCallback(ChangeViewRatio);
        位置変更ボタン.SetOnPointerClickCallback(位置変更);
        Scale変更ボタン.SetOnPointerClickCallback(ChangeScale);
        ScaleCut変更ボタン.SetOnPointerClickCallback(ChangeScaleCut);
        ChangeText();
    }

    protected override void Start() => Load(ヌヴェマル);

    protected override void Update()
    {
        frameCount++;
        var elapsed = Clock.RealTime - prevTime;
        if (elapsed < MeterTime)
            return;
        // The average since the last display, cut and not rounded to one decimal: 31 frames in
        // 0.52 seconds are 59.61, times ten and floored 596, shown as 59.6.
        fpsText.Value = (Math.Floor(frameCount / elapsed * 10) / 10).ToString(CultureInfo.InvariantCulture);
        (frameCount, prevTime) = (0, Clock.RealTime);
    }

    public void エモート変更()
    {
        Log.Info("エモート変更");
        (emotePlayerState, var next) = emotePlayerState switch
        {
            EmotePlayerState.Nuvemar => (EmotePlayerState.Wavelan, ウェヴェラン),
            EmotePlayerState.Wavelan => (EmotePlayerState.Karvess, カルヴェス),
            _ => (EmotePlayerState.Nuvemar, ヌヴェマル),
        };
        m_Stand.LocalPosition = firstPlace;
        Load(next);
    }

    void Load(string id)
    {
        // Callers set the state before they load, so this remembers who was asked for. If the
        // button is pressed again before the answer comes, the state has moved on and the late
        // illustration is dropped instead of replacing the newer one. A missing illustration
        // leaves the player unchanged.
        var wanted = emotePlayerState;
        ResourceUtil.LoadIllustration(id, illustration =>
        {
            if (this == null || illustration is null || emotePlayerState != wanted)
                return;
            m_EmotePlayer.Illustration = illustration;
            m_EmotePlayer.PlayTimeline("初期化", 0);
        });
    }

    public void 普通アニメーション() => Play("普通アニメーション", "平常", "動作リセット");
    public void 驚くアニメーション() => Play("驚くアニメーション", "驚き", "身を引く");

    void Play(string note, string face, string gesture)
    {
        Log.Info(note);
        m_EmotePlayer.PlayTimeline(face, 0);
        m_EmotePlayer.PlayTimeline(gesture, 1);
    }

    public void 位置変更()
    {
        // The flag still tells the old place here, so it is turned only after the choice.
        m_Stand.LocalPosition = 通常位置か ? マイページ位置 : 通常位置;
        通常位置か = !通常位置か;
    }

    /// <summary>
    /// Each arm is matched by the step being left and gives the values of the one entered: leaving
    /// Normal sets 1024 and a Scale of 0.5. After Minimum it wraps to 2048 and 0.8. The Scale
    /// shrinks with the texture, and this overwrites what ChangeScale or a view has set.
    /// </summary>
    public void ChangeParamTex()
    {
        (var size, m_EmotePlayer.Scale, emoteParamStateTex) = emoteParamStateTex switch
        {
            EmoteParamState.Normal => (1024, 0.5f, EmoteParamState.Light),
            EmoteParamState.Light => (512, 0.2f, EmoteParamState.SuperLight),
            EmoteParamState.SuperLight => (256, 0.1f, EmoteParamState.UltraLight),
            EmoteParamState.UltraLight => (128, 0.05f, EmoteParamState.Minimum),
            _ => (2048, 0.8f, EmoteParamState.Normal),
        };
        m_EmotePlayer.TextureWidth = m_EmotePlayer.TextureHeight = size;
        ChangeText();
    }

    /// <summary>
    /// From Normal the ratio goes 0.4, 0.3, 0.2, 0.1 and then back to 0.5.
    /// </summary>
    public void ChangeParamMesh()
    {
        (m_EmotePlayer.MeshDivisionRatio, emoteParamStateMesh) = emoteParamStateMesh switch
        {
            EmoteParamState.Normal => (0.4f, EmoteParamState.Light),
            EmoteParamState.Light => (0.3f, EmoteParamState.SuperLight),
            EmoteParamState.SuperLight => (0.2f, EmoteParamState.UltraLight),
            EmoteParamState.UltraLight => (0.1f, EmoteParamState.Minimum),
            _ => (0.5f, EmoteParamState.Normal),
        };
        ChangeText();
    }

    /// <summary>
    /// The same cycle for BustScale, which falls by 0.2 a step from 1 to 0.2 and then starts again.
    /// </summary>
    public void ChangeParamRatio()
    {
        (m_EmotePlayer.BustScale, emoteParamStateRatio) = emoteParamStateRatio switch
        {
            EmoteParamState.Normal => (0.8f, EmoteParamState.Light),
            EmoteParamState.Light => (0.6f, EmoteParamState.SuperLight),
            EmoteParamState.SuperLight => (0.4f, EmoteParamState.UltraLight),
            EmoteParamState.UltraLight => (0.2f, EmoteParamState.Minimum),
            _ => (1f, EmoteParamState.Normal),
        };
        ChangeText();
    }

    public void ChangeScale()
    {
        (m_EmotePlayer.Scale, emoteScaleState) = emoteScaleState switch
        {
            EmoteScaleState.Normal => (0.6f, EmoteScaleState.Light),
            EmoteScaleState.Light => (0.5f, EmoteScaleState.SuperLight),
            EmoteScaleState.SuperLight => (0.4f, EmoteScaleState.UltraLight),
            EmoteScaleState.UltraLight => (0.3f, EmoteScaleState.Minimum),
            _ => (0.8f, EmoteScaleState.Normal),
        };
        // Takes back the shift that ChangeScaleCut or a view may have left; the places for the
        // plain sizes are used with a zero coordinate.
        m_EmotePlayer.Coordinate = Vector2.Zero;
        // The switch above has already stored the new state, so the first press reads index 1, the
        // place for Light.
        m_Stand.LocalPosition = マイページScale位置[(int)emoteScaleState];
        ChangeText();
    }

    /// <summary>
    /// Takes no step of its own: it puts the stand and the coordinate where the cut picture needs
    /// them at the current size and leaves Scale alone. Press it after ChangeScale, which zeroes
    /// the coordinate again.
    /// </summary>
    public void ChangeScaleCut()
    {
        m_Stand.LocalPosition = マイページ描画外カットScale位置[(int)emoteScaleState];
        m_EmotePlayer.Coordinate = マイページ描画外カットCoord[(int)emoteScaleState];
        ChangeText();
    }

    /// <summary>The view that belongs to the texture; the two smallest have none.</summary>
    public void ChangeViewRatio()
    {
        // Reads the texture step without advancing it, so pressing again gives the same view. The
        // view brings its own Scale: for SuperLight 0.27 replaces the 0.2 of the texture step.
        switch (emoteParamStateTex)
        {
            case EmoteParamState.Normal: Look(60f, Vector2.Zero, 0.8f, firstPlace); break;
            case EmoteParamState.Light: Look(71.1f, new(0f, -150f), 0.5f, new(-1.25f, 0.81f, -3f)); break;
            case EmoteParamState.SuperLight: Look(75.9f, new(0f, -86f), 0.27f, new(-1.42f, 0.73f, -3f)); break;
        }
        ChangeText();
    }

    /// <summary>
    /// Sets the camera, the player and the stand together, so that no value from an earlier view or
    /// size step mixes into this one.
    /// </summary>
    void Look(float fieldOfView, Vector2 coordinate, float scale, Vector3 place)
    {
        mainCamera.FieldOfView = fieldOfView;
        (m_EmotePlayer.Coordinate, m_EmotePlayer.Scale) = (coordinate, scale);
        (m_Stand.LocalPosition, m_Stand.LocalScale) = (place, Vector3.One);
    }

    /// <summary>
    /// The numbers are read back from the player and the camera, not from the states, so callers
    /// must assign first and call this last. The invariant culture keeps the decimal point in every
    /// locale.
    /// </summary>
    public void ChangeText() => paramText.Value = string.Create(CultureInfo.InvariantCulture, $"""
        {(通常位置か ? "通常位置" : "マイページ位置")}
        MeshDivisionRatio:{m_EmotePlayer.MeshDivisionRatio}
        TexWidth:{m_EmotePlayer.TextureWidth}
        TexHeight:{m_EmotePlayer.TextureHeight}
        coord.X:{m_EmotePlayer.Coordinate.X}
        coord.Y:{m_EmotePlayer.Coordinate.Y}
        Scale:{m_EmotePlayer.Scale}
        bustScale:{m_EmotePlayer.BustScale}
        Camera Ratio:{mainCamera.FieldOfView}
        """);
}
