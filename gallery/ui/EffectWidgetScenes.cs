/*
 * Sets moving and coloured widgets going on copies of gallery templates, so that their effects can
 * be watched. Lettering and MovingParts look up pieces by name through a small local In function,
 * so the names here must match the nodes of the template. Effects that would stop after one run
 * are kept going by the Again methods, which hand themselves on as the callback for the end.
 * Curtains works on the shared layers of SA instead, and its lamp holds touches back after each
 * tap.
 */
namespace Tomoshibi.Gallery;

/// <summary>What moves and colours the pieces of screens.</summary>
static class EffectWidgetScenes
{
    /// <summary>Outlines, gradients, lines that flow in, names written downward.</summary>
    [GalleryScene]
    static void Lettering()
    {
        var root = Show("gallery/texts");
        // Finds the named node first and then a T on it or below it. A wrong name or a missing
        // component shows up as a null at the call that uses it.
        T In<T>(string name) where T : class => root.Find(name)!.GetInChildren<T>()!;
        In<CustomAlphaText>("Flowing").SetText("灯りは<COLOR:BASE_#FFF0BE:GRAD_#F2B441:OUTLINE_#4A2A08>北の峠</COLOR>まで、届いた。");
        In<RubiNameText>("Short/A").SetNameText("灯守澪", "灯守", "ひもり");
        In<RubiNameText>("Short/B").SetNameText("灯守澪", "澪", "みお");
        In<RubiNameText>("Seven").SetNameText("メーアショット", "メーアショット", "");
        In<RubiNameText>("Long").SetNameText("夜明けをはこぶひと", "夜明けをはこぶひと", "よあけをはこぶひと");

        var caption = In<MessageCaption>("Caption");
        var text = In<Text>("Caption");
        // The callback is set before Setup, so that no piece of the text is missed. Each piece is
        // added to what the label already holds; the second callback has nothing to do.
        caption.SetCallback(piece => text.Value += piece, () => { });
        caption.Setup("こちらは一字ずつ、<color=#FFDF8E>色</color>もそのまま。");
    }

    /// <summary>Everything that fades, swings, turns, runs and drifts.</summary>
    [GalleryScene]
    static void MovingParts()
    {
        var root = Show("gallery/motion");
        // Unlike its namesake in Lettering, this one also finds components on inactive nodes, so a
        // piece may begin switched off in the template.
        T In<T>(string name) where T : class => root.Find(name)!.GetInChildren<T>(withInactive: true)!;
        In<SwitchTweenAlpha>("Turns").Init(1f, 2f);
        Again(In<CanvasGroupTweenAlpha>("Fader"));
        Again(In<ImageFadeCtrl>("Curtain"));
        Again(root.Find("Steps")!);
        var told = In<Text>("Told");
        In<ImageCtrl>("Shade").SetOnChangeColor(color => told.Color = color);
        In<TrailImageCtrl>("Trail").Play();
        In<RectMaskGaugeCtrl>("Rate").SetGaugeRate(0.3f);

        var gauge = In<BaseGaugeCtrl>("Level");
        var level = In<Text>("LevelText");
        gauge.Init(3.25f, null, true);
        // The 3 in the label is the whole part of the starting value 3.25, and the gauge's count
        // is added to it. A count of 2 therefore reads 灯位 5. Change the start and the 3 has to
        // change with it.
        gauge.Run(3.25f, 6.5f, 4f, null, () => level.Value = $"灯位 {3 + gauge.m_ThresholdCount}", 0.5f, TweenEaseType.easeInOutSine);
    }

    /// <summary>
    /// The layers over every screen: bars beside the safe area of long windows,
    /// a curtain that rises, and the mask that holds touches back for a second.
    /// </summary>
    [GalleryScene]
    static void Curtains()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var layers = SA.m_CommonCanvasCtrl;
        Build.Label(layers.GetHeaderParent(), "見出しの場所", 0, 340);
        layers.SetActionIphoneXBackground(true, false, false);
        layers.Fade2DOut();

        var lit = 0;
        var lamp = Build.Copy("common/plate_main", canvas);
        var label = lamp.GetInChildren<Text>()!;
        label.Value = "灯 0";
        var button = lamp.Add<Button>();
        // A tap counts first and then puts up the mask, which comes off after one second. The
        // number on the lamp thus tells whether a tap got through while the mask was up.
        button.Clicked = () =>
        {
            label.Value = $"灯 {++lit}";
            layers.SetActiveTouchMask(true);
            button.CallLater(() => layers.SetActiveTouchMask(false), 1f);
        };
    }

    /// <summary>
    /// Goes round for ever: when the opening ends the fader closes, and when the closing ends this
    /// method starts over. Each round is begun by a callback, so no loop blocks the frame.
    /// </summary>
    static void Again(CanvasGroupTweenAlpha fader) => fader.OpenRq(() => fader.CloseRq(() => Again(fader)));
    static void Again(ImageFadeCtrl curtain) => curtain.FadeIn(() => curtain.FadeOut(() => Again(curtain)));
    /// <summary>
    /// Group 0 of the tweens under the node is played again each time it reports its end.
    /// </summary>
    static void Again(Node steps) => TweenInterface.PlayGroup(steps, 0, () => Again(steps));

    static Node Show(string template) => Build.Copy(template, Build.Canvas());
}
