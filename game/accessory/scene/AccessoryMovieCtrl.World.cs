/*
 * Loads the lights, circle, blossoms and flash around the accessory's icon and moves them.
 * LoadWorld asks for the parts once and counts the answers in awaited; the other half of the class
 * waits in STANDBY until IsWorldLoaded, then calls PlaceLights. After that Update calls
 * LetLightsAppear, and later LetLightsFly, once per frame; each moves m_CurrentPhase on when its
 * work is done, the flight by way of Flash. Loaded parts are kept, and reset for the next show.
 */
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>The world of the show: one light for each thing that was used up, in a ring around the accessory.</summary>
public sealed partial class AccessoryMovieCtrl
{
    const string MAHOJIN_KEEP_NR = "mahojin_keep_NR";
    /// <summary>
    /// Make clamps the number of materials to 1..50, so the angle step never divides by zero and
    /// Lights never asks for more than were copied.
    /// </summary>
    const int BallCount = 50;
    const float IntervalTime = 0.15f, DropDistance = 0.5f, BallRadius = 3.6f;
    const float RotationAcceleration = 35f, BallAcceleration = 0.6f;
    const float FlashSpeed = 0.5f, FlashSize = 70f;
    const float ShownFrom = 0.6f;
    static readonly Color lampLight = Color.FromBytes(255, 223, 142);

    static readonly Vector3 ChangeScaleVector = new(0.65f, 0.5f, 0.5f), DropVector = new(0f, 0f, 0.5f);
    static readonly Vector3 MAHOJIN_DEFAULT_POSITION = new(0f, 0f, 6.37f),
        MAHOJIN_DEFAULT_ROTATION = new(-90f, 0f, 0f), MAHOJIN_DEFAULT_SCALE = new(0.75f, 0.75f, 1f);

    [Wired] Node m_RotationCenter = null!, m_MovieEffectParent = null!;
    [Wired(Optional = true)] float RotationStartSpeed, BallStartSpeed;

    readonly List<Node> m_MaterialSprite = [];
    GachaField? m_Field;
    Skeleton? m_MahojinSpineEffect, m_PowerUpSpineEffect;
    ParticleSystem? m_ItemCenter, m_MagicLight;
    Node? m_MagicRing, m_CherryBlossomEffect;
    /// <summary>Parts that have not answered yet; none were asked for while it is below zero.</summary>
    int awaited = -1;
    int m_MaterialsNum;
    float NowTime, BallSpeed, RotationSpeed;

    bool IsWorldLoaded => awaited == 0;
    /// <summary>
    /// ShowResult waits while this is true. A missing flash, or one whose node a skip has hidden,
    /// counts as over.
    /// </summary>
    bool IsFlashing => m_ItemCenter != null && m_ItemCenter.Node.ActiveInScene && !m_ItemCenter.IsStopped;

    /// <summary>Once; a part that does not exist is left out.</summary>
    void LoadWorld()
    {
        if (awaited >= 0)
            return;
        // Starts at one so that a loader that answers at once can't bring the count to zero before
        // the other parts are asked for. The decrement after the last Load takes it away.
        awaited = 1;
        Load(done => ResourceUtil.LoadRenditionFieldPrefab(renditionFieldPath, done), Node, field =>
        {
            m_Field = field.Get<GachaField>();
            if (m_Field == null)
                return;
            // The field counts twice: Load's own decrement follows right after this callback, so
            // without this one the world would count as loaded before the images are set.
            awaited++;
            OutGameUtility.SetGachaFieldImg(RenditionFieldType.GOLD, m_Field, () => awaited--);
        });
        Load(ResourceUtil.LoadGachaRenditionMahojinSpineObject, Node, circle =>
        {
            circle.LocalPosition = MAHOJIN_DEFAULT_POSITION;
            circle.LocalEulerAngles = MAHOJIN_DEFAULT_ROTATION;
            circle.LocalScale = MAHOJIN_DEFAULT_SCALE;
            m_MahojinSpineEffect = circle.GetInChildren<Skeleton>(withInactive: true);
            if (m_MahojinSpineEffect != null)
                m_MahojinSpineEffect.Color = lampLight;
        });
        Load(ResourceUtil.LoadAccessoryMovieSakuraParticle, Node, shower => Hide(m_CherryBlossomEffect = shower));
        Load(ResourceUtil.LoadAccessoryMovieLightBall, m_RotationCenter, ball =>
        {
            m_MaterialSprite.Add(ball);
            while (m_MaterialSprite.Count < BallCount)
                m_MaterialSprite.Add(Node.Copy(ball, m_RotationCenter));
            m_MaterialSprite.ForEach(Hide);
        });
        Load(ResourceUtil.LoadAccessoryMoviePowerUp, Node, word => m_PowerUpSpineEffect = word.GetInChildren<Skeleton>(withInactive: true));
        Load(ResourceUtil.LoadAccessoryMovieFlashEffect, m_MovieEffectParent, flash =>
        {
            m_ItemCenter = flash.GetInChildren<ParticleSystem>(withInactive: true);
            Hide(flash);
        });
        Load(ResourceUtil.LoadAccessoryMovieFieldEffect, m_MovieEffectParent, light => m_MagicLight = light.GetInChildren<ParticleSystem>(withInactive: true));
        Load(ResourceUtil.LoadAccessoryMovieLightRingEffect, Node, ring => Hide(m_MagicRing = ring));
        awaited--;

        static void Hide(Node part) => part.Active = false;
    }

    /// <summary>
    /// Counts one part, copies its template under the parent and hands over the copy. A null
    /// template skips only the copy; the count still falls, so a missing part can't hold the show
    /// in STANDBY.
    /// </summary>
    void Load(Action<Action<Node?>> loader, Node parent, Action<Node> arrived)
    {
        awaited++;
        loader(template =>
        {
            if (this == null)
                return;
            if (template != null)
                arrived(Node.Copy(template, parent, keepPlace: false));
            awaited--;
        });
    }

    void PlaceLights()
    {
        if (m_CherryBlossomEffect != null)
            m_CherryBlossomEffect.Active = true;
        if (m_MagicRing != null)
            m_MagicRing.Active = false;
        NowTime = 0f;
        m_RotationCenter.LocalEulerAngles = Vector3.Zero;
        foreach (var (i, ball) in m_MaterialSprite.Index())
        {
            ball.Active = false;
            ball.LocalScale = Vector3.Zero;
            // The first light stands at the top and the others follow clockwise: 4 materials give
            // 90, 0, -90 and -180 degrees. All lights are placed, but only the first
            // m_MaterialsNum are switched on later.
            var angle = float.DegreesToRadians(90f - 360f / m_MaterialsNum * i);
            ball.LocalPosition = new(MathF.Cos(angle) * BallRadius, MathF.Sin(angle) * BallRadius, m_ItemIcon.Node.LocalPosition.Z + DropDistance);
        }
        SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_MOVIE_SPHERE_ROTATION);
    }

    void LetLightsAppear()
    {
        if (m_MagicLight != null && !m_MagicLight.IsPlaying)
            m_MagicLight.Play();
        if (m_MahojinSpineEffect != null && m_MahojinSpineEffect.AnimationName != MAHOJIN_KEEP_NR)
            m_MahojinSpineEffect.Play(0, MAHOJIN_KEEP_NR, true);

        var (shown, arrived) = (0, 0);
        foreach (var ball in Lights)
        {
            if (!ball.Active)
                continue;
            Face(ball);
            ball.LocalScale += ChangeScaleVector * Clock.SmoothDelta;
            if (ball.LocalScale.X >= ShownFrom)
                ball.LocalScale = ChangeScaleVector;
            shown++;
            if (ball.LocalPosition.Z > m_ItemIcon.Node.LocalPosition.Z)
                ball.LocalPosition -= DropVector * Clock.SmoothDelta;
            else
                arrived++;
        }
        // Also true with no lights at all, 0 of 0, so a failed load goes straight on and First
        // below never searches an empty list.
        if (arrived == Lights.Count())
        {
            m_CurrentPhase = Phase.PERFORMANCING;
            NowTime = 0f;
            return;
        }
        // One light at a time, a little over 0.15 seconds apart. Ten lights need about 1.5 seconds
        // to appear, and the last one another second to sink 0.5 at 0.5 a second.
        NowTime += Clock.Delta;
        if (shown >= m_MaterialsNum || NowTime <= IntervalTime)
            return;
        NowTime = 0f;
        Lights.First(static ball => !ball.Active).Active = true;
    }

    /// <summary>Faster and faster; the first one that arrives ends it.</summary>
    void LetLightsFly()
    {
        RotationSpeed += RotationAcceleration;
        BallSpeed += BallAcceleration;
        m_RotationCenter.LocalEulerAngles += new Vector3(0f, 0f, RotationSpeed * Clock.SmoothDelta);
        var step = BallSpeed * Clock.SmoothDelta;
        foreach (var ball in Lights)
        {
            Face(ball);
            var way = m_ItemIcon.Node.Position - ball.Position;
            // Compared as squares, which spares the root. A light nearer than one step counts as
            // arrived, so it can't overshoot the icon.
            if (way.LengthSquared() >= step * step)
            {
                ball.Position += Vector3.Normalize(way) * step;
                continue;
            }
            ball.Active = false;
            Flash();
            return;
        }
        // Without lights nothing can arrive, and the phase would stay PERFORMANCING for good.
        if (m_MaterialSprite.Count == 0)
            Flash();
    }

    void Flash()
    {
        if (m_ItemCenter != null)
        {
            // Looping has to be off: IsFlashing ends only when the particles stop, and ShowResult
            // waits for that.
            m_ItemCenter.Node.Active = true;
            (m_ItemCenter.Speed, m_ItemCenter.StartSize, m_ItemCenter.Loops) = (FlashSpeed, FlashSize, false);
            m_ItemCenter.Play();
        }
        if (m_MagicRing != null)
            m_MagicRing.Active = true;
        SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_MOVIE_WINDOW_FLASH);
        m_CurrentPhase = Phase.FLASHIN;
    }

    void HideLights()
    {
        foreach (var ball in m_MaterialSprite)
            ball.Active = false;
        if (m_ItemCenter != null)
            m_ItemCenter.Node.Active = false;
        ShowWord(POWER_UP_DELAY);
    }

    void ShowWord(string animation)
    {
        if (m_PowerUpSpineEffect == null)
            return;
        m_PowerUpSpineEffect.Reset();
        m_PowerUpSpineEffect.Play(0, animation, false);
    }

    IEnumerable<Node> Lights => m_MaterialSprite.Take(m_MaterialsNum);

    /// <summary>
    /// Sets the world rotation, so a light faces the camera even while its parent spins; it has to
    /// be repeated each frame.
    /// </summary>
    void Face(Node ball) => ball.Rotation = m_PrivateCamera.Node.Rotation;
}
