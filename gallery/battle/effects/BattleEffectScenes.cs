/*
 * Shows battle effects page by page in front of three figures, and separately a spark that flies
 * with a tail. Show loads the tables, sets up the figures and then goes round s_Pages without end.
 * Place reads each entry of a page, loads the effect and puts a copy either in the world, by
 * s_Places, or on the canvas. The copies are gathered in a list, so that a page can be cleared
 * before the next one comes.
 */
using System.Collections;

namespace Tomoshibi.Gallery;

static class BattleEffectScenes
{
    /// <summary>
    /// Seconds a page stays; Show doubles it for pages that have "Appear" in their text.
    /// </summary>
    const float PageTime = 2f;

    /// <summary>Where an effect stands, and how large: blows before a body, states as whoever has them shows them.</summary>
    static readonly Dictionary<string, (Vector3 At, float Scale)> s_Places = new()
    {
        ["blow"] = (new(0.35f, 0.75f, -1f), 1f), ["broken"] = (new(0.35f, 0.75f, -1f), 0.5f),
        ["ground"] = (default, 1f), ["middle"] = (new(0f, 0.6f, 0f), 1f), ["grab"] = (new(0f, 0.3f, 0f), 0.3f),
        ["foot"] = (default, 0.6f), ["head"] = (new(0f, 1.4f, 0f), 0.6f),
        ["body"] = (new(0f, 0.6f, 0f), 0.36f), ["feet"] = (default, 0.36f), ["sky"] = (new(0f, 4f, 0f), 1f),
    };

    /// <summary>Three at a time; what lies over the whole screen comes alone.</summary>
    static readonly string[] s_Pages =
    [
        "HitLight blow, HitHeavy blow, HitLightBurst blow", "HitShade blow, CriticalHit blow, GuardBreak broken",
        "SpineGuard blow, ExGuard blow, ExGuard:slice3 blow", "LanternFlare middle, LanternGlow middle, DawnBreak middle",
        "ShadeReady middle, ShadeRise ground, ShadeFade middle", "GroundWarning ground, GrabGuide grab, Boss_Appear ground",
        "GroundThread:spark ground, GroundShadow ground, CoinBurst middle", "Drop ground, Drop:drop_gold ground, StepDust ground",
        "BuffUp body, BuffDown body, WarmLight foot", "ShelterLight foot, IceCrust body, BurningBody body",
        "StunStars head, SleepBubbles head, CharmLights head", "SlowRing feet, FrostBreath feet, Web body", "GlowTide body",
        "ElementLamp blow, ElementTide blow, ElementWind blow", "ElementStone blow, ElementShade blow, ElementFire blow",
        "ElementIce blow, ElementThunder blow, ElementTree blow",
        "ElementMetal blow, ElementSword blow, GlowShade body", "PvpConfetti sky, PvpGoalFireworks ground",
        "CutIn", "LanternBreak", "LanternOut", "RoundCall", "RoundCall:boss_round_call", "Focus_line", "CutInBossAppear",
        "DefenseAppear", "RareEnemyAppear", "RareEnemyAppear02", "PvpRoundCall", "PvpRoundCall:end_call", "PvpGoal",
    ];

    /// <summary>
    /// What a battle shows beside its figures, at its real size on a dark road, in turn. Start with --installed, or it fetches everything first.
    /// </summary>
    [GalleryScene]
    static void BattleEffects()
    {
        var ground = new Node("Road").Add<MeshRenderer>();
        ground.Mesh = Mesh.Quad(40, 5.2f);
        ground.Materials.Add(new(Shader.Find("Unlit/Color")!) { Color = Color.FromBytes(0x4B, 0x4A, 0x72) });
        // Turned by 90 degrees about x, the upright quad lies flat as a road 40 wide and 5.2 deep.
        ground.Node.LocalEulerAngles = new(90, 0, 0);
        // A narrow perspective view from far off. From a height of 5.63 and 21 back, a tilt of
        // 11.9 degrees drops the line of sight by about 4.4, so it passes over the figures' feet
        // at a height of about 1.2.
        var eye = new Node("Eye").Add<Camera>();
        (eye.IsFlat, eye.FieldOfView, eye.Background) = (false, 12f, Color.FromBytes(0x1B, 0x24, 0x50));
        (eye.Node.LocalPosition, eye.Node.LocalEulerAngles) = (new(0f, 5.63f, -21f), new(11.9f, 0f, 0f));
        Build.Canvas().Add<Show>();
    }

    /// <summary>What flies draws its tail along its way, however it turns.</summary>
    [GalleryScene]
    static void ForwardTrace()
    {
        var eye = new Node("Eye").Add<Camera>();
        (eye.FlatSize, eye.Background, eye.Node.LocalPosition) = (3f, Color.FromBytes(0x1B, 0x24, 0x50), new(0f, 0f, -10f));
        var flying = new Node("Spark");
        flying.Add<BattleForwardTrace>();
        flying.Add<Circling>();
        // The quad's length is turned from x to z and its middle moved to 0.7, so the tail reaches
        // from 0 to 1.4 along the spark's own z axis. It is a child of the spark and turns with
        // it.
        var tail = new Node("Tail", flying).Add<MeshRenderer>();
        tail.Mesh = Mesh.Quad(1.4f, 0.12f);
        tail.Materials.Add(new(Shader.Find("Unlit/Color")!) { Color = Color.FromBytes(0xFF, 0xCB, 0x58) });
        (tail.Node.LocalPosition, tail.Node.LocalEulerAngles) = (new(0f, 0f, 0.7f), new(0f, 90f, 0f));
    }

    sealed class Circling : Component
    {
        /// <summary>
        /// A lying figure of eight: y swings twice while x swings once. It crosses the middle at
        /// time 0 and again at about 3.14, and a full round takes about 6.28 seconds.
        /// </summary>
        protected override void Update() => Node.LocalPosition = new(3f * MathF.Sin(Clock.Time), 1.5f * MathF.Sin(2f * Clock.Time), 0f);
    }

    sealed class Show : Component
    {
        protected override void Start() => StartRoutine(Run());

        IEnumerator Run()
        {
            // Nothing is loaded or placed until the tables are there.
            yield return LoaderScenes.LoadTables();
            // Runs for -2.7, 0 and 2.7, the same three columns in which the effects of a page are
            // put.
            for (var x = -2.7f; x < 3f; x += 2.7f)
            {
                var place = new Vector3(x, 0f, 0f);
                ResourceUtil.LoadMiniChara("c01001", figure => figure!.LocalPosition = place);
            }
            var label = Build.Label(Node, "", 0, -340);
            label.Node.SetSize(width: 1300f);
            while (true)
                foreach (var page in s_Pages)
                {
                    label.Value = page;
                    // A new list for each page; the load callbacks fill it, and it is emptied of
                    // its nodes when the page's time is up.
                    var shown = new List<Node>();
                    // The index picks the column: 0 gives -2.7, 1 gives 0 and 2 gives 2.7.
                    foreach (var (index, entry) in page.Split(", ").Index())
                        Place(entry, index * 2.7f - 2.7f, shown);
                    // The text of the whole page is searched, so "Boss_Appear ground" keeps its
                    // two neighbours for 4 seconds as well.
                    yield return Wait.Seconds(page.Contains("Appear", StringComparison.Ordinal) ? 2f * PageTime : PageTime);
                    foreach (var effect in shown)
                        EngineObject.Destroy(effect);
                }
        }

        /// <summary>"NAME:MOTION PLACE"; without a place it lies on the canvas.</summary>
        void Place(string entry, float x, List<Node> shown)
        {
            var words = entry.Split(' ');
            // "Drop:drop_gold" gives the name Drop and the motion drop_gold. Without a colon the
            // motion is null and the skeleton keeps the animation it came with.
            var (name, motion) = words[0].Split(':') is [var first, var second] ? (first, second) : (words[0], null);
            ResourceUtil.LoadBattleEffectPrefab(name, (_, template) =>
            {
                // The scene places and later destroys only this copy, so the loaded template stays
                // as it was.
                var effect = Node.Copy(template!);
                shown.Add(effect);
                if (motion is not null)
                    effect.GetInChildren<Skeleton>()!.AnimationName = motion;
                // Two words mean a place in the world. "GuardBreak broken" as third entry stands
                // at 0.35 + 2.7 = 3.05 across, 0.75 up and 1 in front, at half size. The place
                // must be a key of s_Places, or the lookup throws.
                if (words is [_, var place])
                {
                    var (at, scale) = s_Places[place];
                    (effect.LocalPosition, effect.LocalScale) = (at + new Vector3(x, 0f, 0f), new(scale));
                    return;
                }
                effect.SetParent(Node, keepWorldPlace: false);
                // On the canvas an effect is enlarged a hundred times, unless it carries
                // BattleEffectAnimatorCutIn, which keeps its own scale. Of those, the ones with a
                // Tilt/Slide/Face node get a character's picture there.
                if (effect.Get<BattleEffectAnimatorCutIn>() == null)
                    effect.LocalScale *= 100f;
                else if (effect.Find("Tilt/Slide/Face") is { } face)
                    ResourceUtil.LoadCutinCharaImage("c01001", picture => face.Get<Image>()!.Sprite = new(picture!));
            }, true);
        }
    }
}
