using System.Collections;

namespace Tomoshibi;

/// <summary>Breaks or cuts the picture of the fight; its pieces fly apart.</summary>
public sealed class BattleUIScreenCaptureEffect : MeshEffect
{
    public enum MODE { NON, INIT_BREAK, INIT_SLASH, UPDATE }

    public struct MyUIVertex
    {
        [Wired] public Vector3 position;
        public Vector2 uv0;
    }

    /// <summary>A piece, in units of the reference screen, from its middle.</summary>
    public sealed class MyPolygon
    {
        [Wired] public Vector3[] vertexList = [];
        [Wired(Optional = true)] public Vector3 vec, accele;
        internal Quaternion rotation = Quaternion.Identity;
        internal Vector2[] uv = [];

        internal MyPolygon Clone() => new() { vertexList = [.. vertexList], vec = vec, accele = accele, rotation = rotation };
    }

    const int MaxWidth = 1024;
    const int MaxHeight = 512;
    const float SpinRate = 30f;
    const string MoveBroken = "CameraMoveBrokenScreen";

    [Wired] RawImage m_Image = null!;
    [Wired(Optional = true)] MyPolygon[] m_BreakPoly = [], m_SlashPoly = [];
    [Wired(Optional = true)] Material[] m_BlendMaterials = [];

    MODE m_Mode;
    float m_ModeTime, m_EndTime;
    readonly List<MyPolygon> m_Poly = [];
    readonly List<(BattleCharacterBase? Attacker, BattleEffectData Row, float Time)> m_ListPlayEffect = [];
    Routine? breaking;

    public RenderTexture? RenderTexture { get; private set; }

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    static BattleCamera Rig => Battle.BattleCamera;

    public void Init(bool isCaptureEffect, bool isPvpCapture)
    {
        if (!isCaptureEffect || Rig.ScreenCaptureCamera.Alive() is not { } camera)
            return;
        RenderTexture ??= CreateRenderTexture(Window.Width / 2, Window.Height / 2, MaxWidth, MaxHeight);
        camera.Clear = CameraClear.Color;
        camera.Target = RenderTexture;
        m_Image.Source = RenderTexture;
    }

    /// <summary>As the screen, within a largest size.</summary>
    public static RenderTexture CreateRenderTexture(int screenWidth, int screenHeight, int maxWidth, int maxHeight)
    {
        var (width, height) = (Math.Min(screenWidth, maxWidth), Math.Min(screenHeight, maxHeight));
        if (screenWidth > maxWidth || screenHeight > maxHeight)
        {
            if (screenWidth * maxHeight > maxWidth * screenHeight)
                height = (int)((float)screenHeight / screenWidth * maxWidth);
            else
                width = (int)((float)screenWidth / screenHeight * maxHeight);
        }
        return new(Math.Max(width, 1), Math.Max(height, 1));
    }

    public void ResetBreak(float endTime, Color? bgColor) => Start(MODE.INIT_BREAK, endTime, 0f, m_BreakPoly, bgColor);

    /// <param name="angle">In radians.</param>
    public void ResetSlash(float endTime, float delayTime, float angle, Vector3 centerPos)
    {
        if (m_SlashPoly.Length < 2)
            return;
        Cut(0, 1, angle, centerPos);
        var (y, x) = MathF.SinCos(angle);
        var way = new Vector3(x, y, 0f) * m_SlashPoly[0].accele.Length();
        (m_SlashPoly[0].accele, m_SlashPoly[1].accele) = (-way, way);
        Start(MODE.INIT_SLASH, endTime, delayTime, m_SlashPoly[..2], null);
    }

    /// <param name="angle">In degrees.</param>
    public void ResetThreeSlash(float endTime, float delayTime, float angle, Vector3 centerPos, float height, float moveSigne)
    {
        if (m_SlashPoly.Length < 5)
            return;
        var turn = angle * MathF.PI / 180f;
        Cut(2, 3, turn * moveSigne, centerPos + new Vector3(0f, height, 0f));
        Cut(3, 4, turn * moveSigne, centerPos - new Vector3(0f, height, 0f));
        var (y, x) = MathF.SinCos(turn);
        var way = new Vector3(x * moveSigne, y, 0f) * m_SlashPoly[2].accele.Length();
        (m_SlashPoly[2].accele, m_SlashPoly[3].accele, m_SlashPoly[4].accele) = (way, way * 0.5f, default);
        Start(MODE.INIT_SLASH, endTime, delayTime, m_SlashPoly[2..5], null);
    }

    /// <summary>Two pieces that lie on one line.</summary>
    void Cut(int upper, int lower, float angle, Vector3 center)
    {
        var slope = MathF.Tan(angle);
        foreach (var (piece, corner) in ((int, int)[])[(upper, 2), (upper, 3), (lower, 0), (lower, 1)])
        {
            ref var place = ref m_SlashPoly[piece].vertexList[corner];
            place = new(place.X + center.X, slope * place.X + center.Y, place.Z + center.Z);
        }
    }

    void Start(MODE mode, float endTime, float delayTime, MyPolygon[] pieces, Color? background)
    {
        if (RenderTexture is null)
            return;
        Node.Active = true;
        (m_ModeTime, m_EndTime) = (0f, endTime);
        StopRoutine(breaking);
        breaking = StartRoutine(Break(mode, delayTime, pieces, endTime, background));
    }

    IEnumerator Break(MODE mode, float delayTime, MyPolygon[] pieces, float endTime, Color? background)
    {
        m_Poly.Clear();
        m_Mode = mode;
        m_Image.Enabled = false;
        var capture = Rig.ScreenCaptureCamera!;
        capture.Node.Active = true;
        yield return null;
        Rig.TargetCamera.Layers = ["UI"];
        m_Image.Enabled = true;
        if (delayTime > 0f)
            yield return Wait.Seconds(delayTime);
        capture.Node.Active = false;
        Rig.SetCameraBgColor(background);
        var size = Node.Size;
        foreach (var template in pieces)
            m_Poly.Add(Fit(template.Clone(), size, mode == MODE.INIT_BREAK));
        foreach (var (attacker, row, time) in m_ListPlayEffect)
            PlayEffect(attacker, row, time);
        ReleaseListPlayEffectData();
        m_Mode = MODE.UPDATE;
    }

    static MyPolygon Fit(MyPolygon piece, Vector2 size, bool isSpinning)
    {
        var screen = OutGameConst.DEFAULT_SCREEN_SIZE;
        piece.vertexList = Array.ConvertAll(piece.vertexList, place => new Vector3(place.X * size.X / screen.Width, place.Y * size.Y / screen.Height, place.Z));
        piece.uv = Array.ConvertAll(piece.vertexList, place => new Vector2(0.5f + place.X / size.X, 0.5f + place.Y / size.Y));
        if (isSpinning)
            piece.rotation = Quaternion.CreateFromYawPitchRoll(Spin(), Spin(), Spin());
        return piece;

        static float Spin() => Dice.Range(-5, 5) * MathF.PI / 180f;
    }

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
        if (effectData.EffectId != MoveBroken)
            return false;
        if (m_Poly.Count == 0)
        {
            m_ListPlayEffect.Add((attacker, effectData, time));
            return true;
        }
        var (y, x) = MathF.SinCos(effectData.Angle.Z * MathF.PI / 180f);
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
        m_ModeTime += deltTime;
        if (m_ModeTime >= m_EndTime)
        {
            m_Mode = MODE.NON;
            Rig.TargetCamera.Layers = null;
            Rig.SetCameraBgColor(null);
            Node.Active = false;
            return;
        }
        foreach (var piece in m_Poly)
        {
            var middle = piece.vertexList.Aggregate(static (sum, place) => sum + place) / piece.vertexList.Length;
            var turn = Quaternion.Slerp(Quaternion.Identity, piece.rotation, deltTime * SpinRate);
            for (var i = 0; i < piece.vertexList.Length; i++)
                piece.vertexList[i] = middle + Vector3.Transform(piece.vertexList[i] - middle, turn) + piece.vec * deltTime;
            piece.vec += piece.accele * deltTime;
        }
        Changed();
    }

    protected override void Modify(QuadMesh mesh)
    {
        if (m_Mode != MODE.UPDATE || m_Poly.Count == 0)
            return;
        mesh.Clear();
        var faded = m_ModeTime / m_EndTime;
        var color = Color.White.WithAlpha(1f - faded * faded);
        foreach (var piece in m_Poly)
        {
            var first = mesh.Vertices.Count;
            for (var i = 0; i < piece.vertexList.Length; i++)
                mesh.Vertices.Add(new(piece.vertexList[i], color, piece.uv[i]));
            for (var i = 0; i < piece.vertexList.Length - 2; i++)
                mesh.AddTriangle(first, first + i + 1, first + i + 2);
        }
    }

    public void Blend(BLEND type) => m_Image.Material = m_BlendMaterials.ElementAtOrDefault((int)type);

    /// <summary>Races keep a picture of their end.</summary>
    public void CapturePvpTexture()
    {
        if (Battle.PvpManager.Alive() is { } race)
            race.IsCaptured = true;
    }

    protected override void OnDestroy()
    {
        if (SQ_BattleCtrl.Instance != null && Rig != null && Rig.ScreenCaptureCamera != null)
            Rig.ScreenCaptureCamera.Target = null;
    }
}
