/*
 * Takes a picture of the fight with a second camera, splits it into polygons and lets them drift
 * and fade over a field that is hidden meanwhile. Init makes the texture; ResetBreak, ResetSlash
 * and ResetThreeSlash choose the pieces and pass through Begin to the routine Break. That routine
 * takes the picture, fits the pieces and sets the mode to UPDATE, from which point UpdateManual
 * moves them and Modify draws them. When the time is up the node is switched off, and OnDisable
 * gives the camera back its layers and background.
 */
using System.Collections;
using System.Runtime.InteropServices;

namespace Tomoshibi;

/// <summary>Breaks or cuts the picture of the fight; its pieces fly apart.</summary>
public sealed class BattleUIScreenCaptureEffect : MeshEffect
{
    /// <summary>
    /// Both INIT modes last while the picture is taken, and differ only in that broken pieces spin
    /// and cut ones do not.
    /// </summary>
    public enum MODE { NON, INIT_BREAK, INIT_SLASH, UPDATE }

    public struct MyUIVertex
    {
        [Wired] public Vector3 position;
        internal Vector2 uv0;
    }

    /// <summary>A piece: its outline in units of the reference screen, from its middle.</summary>
    public sealed class MyPolygon
    {
        [Wired] public List<MyUIVertex> vertexList = [];
        [Wired(Optional = true)] public Vector3 vec, accele;
        internal Quaternion rotation = Quaternion.Identity;

        /// <summary>
        /// The corners are structs, so the new list shares nothing with the template and may be
        /// moved freely.
        /// </summary>
        internal MyPolygon Clone() => new() { vertexList = [.. vertexList], vec = vec, accele = accele, rotation = rotation };
    }

    /// <summary>From the safe area of a long display to its edges.</summary>
    static readonly Vector2 LongScreenMin = new(-0.061797738f, -0.058201075f), LongScreenMax = new(1.0617977f, 1f);
    const float SpinRate = 30f;
    const float Degree = MathF.PI / 180f;

    [Wired] RawImage m_Image = null!;
    [Wired(Optional = true)] MyPolygon[] m_BreakPoly = [];
    /// <summary>Two for one cut, then three for two.</summary>
    [Wired(Optional = true)] MyPolygon[] m_SlashPoly = [];
    /// <summary>In the order of the ways to blend.</summary>
    [Wired(Optional = true)] Material[] m_BlendMaterials = [];

    MODE m_Mode;
    float m_ModeTime, m_EndTime;
    readonly List<MyPolygon> m_Poly = [];
    /// <summary>
    /// Working copies of m_SlashPoly, made at the first cut, whose corners are set again by each
    /// later one.
    /// </summary>
    MyPolygon[] cut = [];
    /// <summary>
    /// Pushes that came while m_Poly was empty; Break replays them once the pieces exist.
    /// </summary>
    readonly List<(BattleCharacterBase? Attacker, BattleEffectData Row, float Time)> m_ListPlayEffect = [];
    Routine? breaking;

    public RenderTexture? RenderTexture { get; private set; }

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    static BattleCamera Rig => Battle.BattleCamera;

    /// <summary>Once for each stage; the textures stay.</summary>
    public void Init(bool isCaptureEffect, bool isPvpCapture)
    {
        if (SVO.IsIphoneX())
            (Node.AnchorMin, Node.AnchorMax, Node.OffsetMin, Node.OffsetMax) = (LongScreenMin, LongScreenMax, default, default);
        if (isCaptureEffect && Rig.ScreenCaptureCamera.Alive() is { } camera)
        {
            camera.Clear = CameraClear.Color;
            m_Image.Source = camera.Target = RenderTexture ??= CreateRenderTexture(Window.Width / 2,
                Window.Height / 2, Define.BATTLE_SCREEN_CAPTURE_MAX_WIDTH, Define.BATTLE_SCREEN_CAPTURE_MAX_HEIGHT);
        }
        if (isPvpCapture && SVO.m_QuestRegisterBattleVO?.m_PvpVo is { } record && Battle.PvpManager != null && Battle.PvpManager.CaptureCamera != null)
            Battle.PvpManager.CaptureCamera.Target = record.m_RenderTexture ??= CreateRenderTexture(Window.Width,
                Window.Height, Define.BATTLE_PVP_SCREEN_CAPTURE_MAX_WIDTH, Define.BATTLE_PVP_SCREEN_CAPTURE_MAX_HEIGHT);
    }

    /// <summary>As the screen, within a largest size.</summary>
    public static RenderTexture CreateRenderTexture(int screenWidth, int screenHeight, int maxWidth, int maxHeight)
    {
        var (width, height) = Fit(screenWidth, screenHeight, maxWidth, maxHeight);
        return new(width, height);
    }

    /// <summary>
    /// Shrinks to the tighter of the two limits and keeps the proportions. For 2000 x 1000 within
    /// 1280 x 720 the width is the tighter one, which gives 1280 x 640; 1000 x 1000 becomes 720 x
    /// 720. A size within both limits is kept.
    /// </summary>
    static (int Width, int Height) Fit(int screenWidth, int screenHeight, int maxWidth, int maxHeight)
    {
        var (width, height) = (Math.Min(screenWidth, maxWidth), Math.Min(screenHeight, maxHeight));
        if (screenWidth > maxWidth || screenHeight > maxHeight)
        {
            if (screenWidth * maxHeight > maxWidth * screenHeight)
                height = (int)((float)screenHeight / screenWidth * maxWidth);
            else
                width = (int)((float)screenWidth / screenHeight * maxHeight);
        }
        // Rounding down could reach 0, so each side is held at 1 or more.
        return (Math.Max(width, 1), Math.Max(height, 1));
    }

    public void ResetBreak(float endTime, Color? bgColor = null) => Begin(MODE.INIT_BREAK, endTime, 0f, m_BreakPoly, bgColor);

    /// <param name="angle">In radians.</param>
    public void ResetSlash(float endTime, float delayTime, float angle, Vector3 centerPos)
    {
        if (m_SlashPoly.Length < 2)
            return;
        Cut(0, 1, angle, centerPos);
        var (y, x) = MathF.SinCos(angle);
        // The direction comes from the angle and the strength from the template's acceleration, so
        // both halves slide along the cut in opposite ways.
        var way = new Vector3(x, y, 0f) * m_SlashPoly[0].accele.Length();
        (cut[0].accele, cut[1].accele) = (-way, way);
        Begin(MODE.INIT_SLASH, endTime, delayTime, cut[..2], null);
    }

    /// <param name="angle">In degrees.</param>
    public void ResetThreeSlash(float endTime, float delayTime, float angle, Vector3 centerPos, float height, float moveSigne)
    {
        if (m_SlashPoly.Length < 5)
            return;
        var turn = angle * Degree;
        // Two parallel lines, one height above the centre and one below. Piece 3 lies between
        // them: it is the lower piece of the first cut and the upper piece of the second.
        Cut(2, 3, turn * moveSigne, centerPos + new Vector3(0f, height, 0f));
        Cut(3, 4, turn * moveSigne, centerPos - new Vector3(0f, height, 0f));
        var (y, x) = MathF.SinCos(turn);
        // The first piece gets the full push, the middle one half of it, and the last stays where
        // it is. moveSigne mirrors the motion as it mirrors the lines.
        var way = new Vector3(x * moveSigne, y, 0f) * m_SlashPoly[2].accele.Length();
        (cut[2].accele, cut[3].accele, cut[4].accele) = (way, way * 0.5f, default);
        Begin(MODE.INIT_SLASH, endTime, delayTime, cut[2..5], null);
    }

    /// <summary>Two pieces that lie on one line.</summary>
    void Cut(int upper, int lower, float angle, Vector3 center)
    {
        foreach (var (piece, corner) in ((int, int)[])[(upper, 2), (upper, 3), (lower, 0), (lower, 1)])
            ResetSlash(0f, angle, center, piece, corner);
    }

    /// <summary>Puts a corner of a piece onto the line. The template stays as it is, or each cut would lie farther off.</summary>
    public void ResetSlash(float endTime, float angle, Vector3 centerOffset, int polyIndex, int vertexIndex)
    {
        if (cut.Length == 0)
            cut = Array.ConvertAll(m_SlashPoly, static piece => piece.Clone());
        // The corner keeps its distance across and gets its height from the slope: x 400 at 0.1
        // radians lies about 40 above the centre. The tangent grows without bound towards a
        // quarter turn.
        var place = m_SlashPoly[polyIndex].vertexList[vertexIndex].position;
        cut[polyIndex].vertexList[vertexIndex] =
            new() { position = new(place.X + centerOffset.X, MathF.Tan(angle) * place.X + centerOffset.Y, place.Z + centerOffset.Z) };
    }

    void Begin(MODE mode, float endTime, float delayTime, MyPolygon[] pieces, Color? background)
    {
        // There is no texture unless Init was called with isCaptureEffect and found the camera;
        // without one, nothing starts.
        if (RenderTexture is null)
            return;
        Node.Active = true;
        ResetCanvasBounds.ResetRectTransformToScreenSize(Node, 0);
        // Measured again on each start, since the window may have changed since the texture was
        // made.
        var (width, height) = Fit(Window.Width / 2, Window.Height / 2, Define.BATTLE_SCREEN_CAPTURE_MAX_WIDTH, Define.BATTLE_SCREEN_CAPTURE_MAX_HEIGHT);
        RenderTexture.Resize(width, height);
        (m_ModeTime, m_EndTime) = (0f, endTime);
        // Only one routine may fill m_Poly and set the mode, so one still waiting is stopped
        // first.
        StopRoutine(breaking);
        breaking = StartRoutine(Break(mode, delayTime, pieces, background));
    }

    IEnumerator Break(MODE mode, float delayTime, MyPolygon[] pieces, Color? background)
    {
        // An empty list also tells PlayEffect to keep its pushes for later.
        m_Poly.Clear();
        m_Mode = mode;
        m_Image.Enabled = false;
        var capture = Rig.ScreenCaptureCamera!;
        capture.Node.Active = true;
        // Gives the capture camera a frame in which to draw into the texture.
        yield return null;
        // Not before there is a picture to show instead.
        Rig.TargetCamera.Layers = ["UI"];
        m_Image.Enabled = true;
        // Through the delay the image shows the whole picture as a plain quad, because Modify
        // leaves the mesh alone before UPDATE. The capture camera stays on until the delay is
        // over.
        if (delayTime > 0f)
            yield return Wait.Seconds(delayTime);
        capture.Node.Active = false;
        Rig.SetCameraBgColor(background);
        foreach (var template in pieces)
            m_Poly.Add(Fit(template.Clone(), Node.Size, mode == MODE.INIT_BREAK));
        // Must follow the filling of m_Poly: with no pieces, PlayEffect would add to the very list
        // that is being walked through here, which throws.
        foreach (var (attacker, row, time) in m_ListPlayEffect)
            PlayEffect(attacker, row, time);
        ReleaseListPlayEffectData();
        m_Mode = MODE.UPDATE;
    }

    static MyPolygon Fit(MyPolygon piece, Vector2 size, bool isSpinning)
    {
        var screen = OutGameConst.DEFAULT_SCREEN_SIZE;
        piece.vertexList = piece.vertexList.ConvertAll(corner =>
        {
            // Scales from the reference screen to the node's size. The texture place counts from
            // the middle, so x 0 gives 0.5 and the left edge, at minus half the width, gives 0.
            var place = corner.position * new Vector3(size.X / screen.Width, size.Y / screen.Height, 1f);
            return new MyUIVertex { position = place, uv0 = new(0.5f + place.X / size.X, 0.5f + place.Y / size.Y) };
        });
        piece.rotation = isSpinning ? Quaternion.CreateFromYawPitchRoll(Spin(), Spin(), Spin()) : Quaternion.Identity;
        return piece;

        static float Spin() => Dice.Range(-5, 5) * Degree;
    }

    /// <summary>
    /// Replaces the speed instead of adding to it; an index without a piece is ignored.
    /// </summary>
    public void AddPolySpeed(int index, Vector3 speed)
    {
        if (m_Poly.ElementAtOrDefault(index) is { } piece)
            piece.vec = speed;
    }

    public void AddPolyAccel(int index, Vector3 speed)
    {
        if (m_Poly.ElementAtOrDefault(index) is { } piece)
            piece.accele = speed;
    }

    public int GetPolyCount() => m_Poly.Count;

    /// <summary>False for what the camera does itself. A push that comes before the pieces waits for them.</summary>
    public bool PlayEffect(BattleCharacterBase? attacker, BattleEffectData effectData, float time)
    {
        if (effectData.EffectId != Define.CAMERA_MOVE_BROKEN_SCREEN)
            return false;
        if (m_Poly.Count == 0)
        {
            m_ListPlayEffect.Add((attacker, effectData, time));
            return true;
        }
        var (y, x) = MathF.SinCos(effectData.Angle.Z * Degree);
        // Offset.X is the strength along the angle: 100 at 90 degrees goes straight up. The
        // attacker's sign turns only the part across, and without an attacker it counts as 1.
        var speed = new Vector3((attacker == null ? 1 : attacker.MoveSign) * effectData.Offset.X * x, effectData.Offset.X * y, 0f);
        foreach (var piece in m_Poly)
            (piece.vec, piece.accele) = (speed, speed * effectData.Scale.X);
        return true;
    }

    public void ReleaseListPlayEffectData() => m_ListPlayEffect.Clear();

    protected override void Update() => UpdateManual(Clock.SmoothDelta);

    public void UpdateManual(float deltTime)
    {
        if (m_Mode != MODE.UPDATE)
            return;
        // Time runs only in UPDATE, so m_EndTime counts neither the capture nor the delay.
        m_ModeTime += deltTime;
        if (m_ModeTime >= m_EndTime)
        {
            Node.Active = false;
            return;
        }
        foreach (var piece in m_Poly)
        {
            var corners = CollectionsMarshal.AsSpan(piece.vertexList);
            var middle = Vector3.Zero;
            foreach (var corner in corners)
                middle += corner.position / corners.Length;
            // The stored rotation is the turn for a thirtieth of a second; a step of 1/60 s makes
            // half of it.
            var turn = Quaternion.Slerp(Quaternion.Identity, piece.rotation, deltTime * SpinRate);
            // The corners are changed in place through the span, about the piece's own middle.
            // Their texture places stay, so each piece carries its part of the picture along.
            foreach (ref var corner in corners)
                corner.position = middle + Vector3.Transform(corner.position - middle, turn) + piece.vec * deltTime;
            // Speed changes after the move: from rest with an acceleration of 100, a step of 0.1 s
            // moves nothing and leaves a speed of 10, and the next moves 1.
            piece.vec += piece.accele * deltTime;
        }
        Changed();
    }

    /// <summary>However it ends, the field is seen again.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        // If nothing was running, the camera is left alone.
        if (m_Mode == MODE.NON)
            return;
        m_Mode = MODE.NON;
        if (SQ_BattleCtrl.Instance == null || Rig == null)
            return;
        Rig.TargetCamera.Layers = null;
        Rig.SetCameraBgColor(null);
        Rig.ScreenCaptureCamera!.Node.Active = false;
    }

    protected override void Modify(QuadMesh mesh)
    {
        if (m_Mode != MODE.UPDATE || m_Poly.Count == 0)
            return;
        mesh.Clear();
        var faded = m_ModeTime / m_EndTime;
        // Fades slowly at first: at half time the alpha is still 0.75, and at the end it is 0.
        var color = Color.White.WithAlpha(1f - faded * faded);
        foreach (var piece in m_Poly)
        {
            var first = mesh.Vertices.Count;
            foreach (var corner in piece.vertexList)
                mesh.Vertices.Add(new(corner.position, color, corner.uv0));
            // A fan from the first corner, which suits convex outlines: four corners give the
            // triangles 0-1-2 and 0-2-3, and fewer than three give none.
            for (var i = 0; i < piece.vertexList.Count - 2; i++)
                mesh.AddTriangle(first, first + i + 1, first + i + 2);
        }
    }

    public void Blend(BLEND type) => m_Image.Material = m_BlendMaterials.ElementAtOrDefault((int)type);

    /// <summary>Races keep a picture of their end. This object may be hidden meanwhile.</summary>
    public void CapturePvpTexture()
    {
        if (Battle.PvpManager.Alive() is not { IsCaptured: false } race)
            return;
        Battle.StartRoutine(CaptureRace(race));
        race.IsCaptured = true;
    }

    static IEnumerator CaptureRace(BattlePvpManager race)
    {
        if (race.CaptureCamera.Alive() is not { } camera)
            yield break;
        var place = Rig.TargetCamera.Node.Position;
        // Centres on the player, shifted by an offset that is scaled to the present view;
        // otherwise the picture is taken from where the main camera stands.
        if (Battle.Player.Alive() is { } player && !BattlePvpManager.IsIgnorePositionMotion(player))
            place.X = player.Node.Position.X - race.CaptureOffsetX / Rig.GetViewLengthRate();
        camera.Node.Position = place;
        camera.Node.Active = true;
        yield return null;
        camera.Node.Active = false;
        // Released after its one frame, so that this camera draws no more into the picture that
        // the record keeps.
        camera.Target = null;
    }

    protected override void OnDestroy()
    {
        if (SQ_BattleCtrl.Instance != null && Rig != null && Rig.ScreenCaptureCamera != null)
            Rig.ScreenCaptureCamera.Target = null;
    }
}
