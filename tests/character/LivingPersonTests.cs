/*
 * Puts one person on a canvas the way the menus do and checks how she plays, is touched and is
 * moved. The constructor copies the view from "common/illustration_view", finds the EmoteCtrl and
 * IllustrationPlayer inside it, initialises the view before the person and then loads "c01001".
 * The tests give orders to the person or the view and mostly read the result from the player
 * underneath, calling Step to let frames pass at 30 to the second. The person on view, the quality
 * and the step setting are static, so Dispose has to put them back for whatever runs next.
 */
namespace Tomoshibi.Tests;

/// <summary>The guide as the menus show her: what she plays, where she is touched and how she is moved.</summary>
public sealed class LivingPersonTests : Stage
{
    readonly EmoteRenderImageCtrl view;
    readonly EmoteCtrl person;
    readonly IllustrationPlayer player;
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still catches the person who
    /// was on view before the test replaces her.
    /// </summary>
    readonly CharaVO before = SVO.on_view_chara;

    public LivingPersonTests()
    {
        MasterTables.AsWritten();
        SVO.on_view_chara = new() { chara_id = "c01001", costume_id = "cos0100101", trust_state = 1 };
        // The tests read master rows such as m_chara_mast_VO through this object, so the tables
        // are in place before it looks them up.
        SVO.on_view_chara.GetClientMaster();
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        view = Copy<EmoteRenderImageCtrl>("common/illustration_view", canvas);
        person = view.GetInChildren<EmoteCtrl>()!;
        player = person.GetInChildren<IllustrationPlayer>(true)!;
        view.Init();
        person.Init(false);
        person.LoadPSB_Local("c01001");
        Step();
    }

    /// <summary>
    /// The person returns to the remembered value, quality and step setting to fixed ones. A test
    /// that changes another static value has to reset it here too.
    /// </summary>
    public override void Dispose()
    {
        SVO.on_view_chara = before;
        SVO.m_EmoteQualityState = EmoteQualityState.High;
        SVO.m_EmoteStepUpdate = false;
        base.Dispose();
    }

    /// <summary>
    /// The names are joined into one string, so Contains on it looks for a piece of text: a
    /// timeline whose name holds the face's name would match as well. The reset timeline is left
    /// out of the list.
    /// </summary>
    string Playing => string.Join(' ', player.PlayingTimelines.Where(static name => name != "動作リセット"));

    /// <summary>Seconds until her own face is back; -1 when she keeps the other one.</summary>
    float Return(string face)
    {
        // The face is looked at before the first step, so one that isn't playing gives 0, and one
        // gone after 15 steps gives 0.5. Giving up after 240 frames means that -1 stands for
        // "still there after eight seconds".
        for (var frame = 0; frame < 240; frame++, Step())
            if (!player.IsTimelinePlaying(face))
                return frame / 30f;
        return -1f;
    }

    /// <summary>
    /// The last argument decides: with false the face leaves between frame 15 and frame 93 (0.5 to
    /// 3.1 seconds), with true it outlasts the 240 frames. Motion 7 brings the same face by its
    /// number and holds it without being told to.
    /// </summary>
    [Fact]
    public void A_gesture_ends_with_her_own_face_unless_it_is_held()
    {
        person.PlayAnimation("驚き", "身を引く", false);
        Assert.True(person.IsPlayingAnimation());
        Assert.InRange(Return("驚き"), 0.5f, 3.1f);
        Assert.False(person.IsPlayingAnimation());

        person.PlayAnimationByMotionId(7);
        Assert.Equal(-1f, Return("驚き"));
        person.PlayAnimation("喜び", ["身を引く", "うなずき"], true);
        Step(240);
        Assert.True(player.IsTimelinePlaying("喜び"));
    }

    /// <summary>Whoever reads slowly still sees how it is said.</summary>
    [Fact]
    public void The_face_of_a_line_in_a_story_stays()
    {
        // The last argument is false here as well, yet the face stays: lines from the anime table
        // don't follow the rule for gestures.
        person.PlayAnimationByCharAnimeMaster("cos0100101", 6, false);
        Assert.Equal(-1f, Return("怒り"));
    }

    /// <summary>
    /// Both a face of the gesture and a chosen one are handed over; the specified animation plays
    /// the chosen one.
    /// </summary>
    [Fact]
    public void A_chosen_face_is_hers_alone()
    {
        person.PlayAnimation("驚き", null, "怒り", ["首振り", "うなずき"], false);
        person.PlaySpecifiedAnimation();
        Assert.Contains("怒り", Playing);
        // The table's row for motion 0 must still name the calm face. Rows are shared, so a choice
        // written into them would change the face for whoever reads them next.
        Assert.Equal("平常", chara_anime_mast_Proxy.Get_chara_anim_mast_VO("c01001", 0)!.face_name);
        person.PlayDefaultAnimation();
        Assert.DoesNotContain("怒り", Playing);

        // Once the choice is forgotten, an ordinary gesture has to end again and must not fall
        // back to the face chosen before.
        person.ForgetSpecifiedFace();
        person.PlayAnimation("驚き", "身を引く", false);
        Assert.NotEqual(-1f, Return("驚き"));
        Assert.DoesNotContain("怒り", Playing);
    }

    /// <summary>The tables' first face is the calm one; the second and third show how near she feels.</summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 0, 2)]
    [InlineData(3, 1, 1)]
    [InlineData(9, 0, 0)]
    public void Her_face_shows_her_trust(int trust, int chosen, int expected)
    {
        (SVO.on_view_chara.trust_state, SVO.on_view_chara.user_trust_state) = (trust, chosen);
        var faces = SVO.on_view_chara.m_chara_mast_VO!.expression;
        // The expected number counts faces from 1, and 0 stands for motion 0, the calm one. Trust
        // 2 without a choice reads faces[1]; trust 3 with choice 1 reads faces[0], as the player's
        // choice goes before the trust reached; trust 9 has no face of its own and ends at the
        // calm one.
        var motion = expected == 0 ? 0 : (int)faces[expected - 1];
        person.PlayDefaultAnimation();
        Assert.Contains(chara_anime_mast_Proxy.Get_chara_anim_mast_VO("cos0100101", motion)!.face_name, Playing);
    }

    [Fact]
    public void Her_mouth_moves_while_she_speaks()
    {
        person.PlayTalkAnimation(7f, 0.15f);
        var openings = new List<float>();
        for (var i = 0; i < 30; i++, Step())
            openings.Add(player.GetVariable("face_talk"));
        Assert.InRange(openings.Max(), 4f, 5f);
        // The search starts at the widest opening, so a value below 1 after it proves that the
        // mouth closes again and doesn't just stay open.
        Assert.True(openings.Skip(openings.IndexOf(openings.Max())).Min() < 1f);
        person.StopTalkAnimation();
        Step(10);
        Assert.Equal(0f, player.GetVariable("face_talk"));
    }

    [Theory]
    [InlineData(EmoteQualityState.Low, 1024, 200f, 0.4f)]
    [InlineData(EmoteQualityState.SuperLow, 512, 100f, 0.2f)]
    public void A_smaller_texture_shows_the_same(EmoteQualityState quality, int size, float place, float scale)
    {
        person.SetPosition(new(400, -200));
        person.SetScale(0.8f);
        SVO.m_EmoteQualityState = quality;
        person.ChangeEmoteQuality();
        // The second call must change nothing. Were the factor applied to the already reduced
        // values, Low would end at 100 and 0.2 instead of 200 and 0.4.
        person.ChangeEmoteQuality();
        // Position and scale shrink with the texture: at 1024 the place (400, -200) becomes (200,
        // -100) and 0.8 becomes 0.4, at 512 they are a quarter of what was set.
        Assert.Equal((size, new Vector2(place, -place / 2f), scale), (player.TextureWidth, player.Coordinate, player.Scale));
    }

    /// <summary>The parts go before the whole figure; beside her nothing is touched.</summary>
    [Theory]
    [InlineData("face", 2)]
    [InlineData("collar", 3)]
    [InlineData("lantern", 4)]
    [InlineData("body", 1)]
    [InlineData("", 0)]
    public void What_is_touched_is_what_is_seen_there(string part, int expected)
    {
        var place = SVO.on_view_chara.m_chara_image_position_mast_VO!;
        person.SetPosition(new(place.emote_position[0], place.emote_position[1]));
        person.SetScale(place.emote_scale);
        person.ChangeEmoteQuality();
        view.SetPosition(EmoteRenderImageCtrl.AT_MYPAGE_POSITION, 1f);
        view.SetScale(OutGameConst.MypageEmoteScale);

        // Zero also stands for "no area", so the case beside her holds whether the callback stays
        // silent or reports 0.
        var touched = 0;
        view.SetClickCallback(area => touched = area);
        var point = part == "" ? new Vector2(100, 100) : player.Area(part)!.Value.Center * 0.5f;
        var picture = view.Node.Find("Picture")!;
        // The point is local to the picture. It goes through the picture's transform and the
        // canvas to the screen, so the click takes the view's position and scale into account like
        // a real one.
        view.OnPointerClick(new() { Position = view.GetInParents<Canvas>()!.ToScreen(picture.TransformPoint(new(point, 0f))) });
        Assert.Equal(expected, touched);
    }

    [Fact]
    public void She_grows_within_bounds_and_is_not_dragged_off_the_picture()
    {
        view.SetScale(3.9f);
        view.Scaling(-0.1f);
        Assert.Equal(3.9f, view.Node.LocalScale.X);
        view.Scaling(0.05f);
        Assert.Equal(3.9f, view.Node.LocalScale.X, 3);

        view.SetScale(2f);
        view.SetPositionRaw(default);
        // The first move brings her to 76.8. The second is ten times as long and must leave her at
        // the same place, which shows that the edge holds her.
        view.Move(new(0.1f, 0f));
        Assert.Equal(76.8f, view.GetPosition().X, 2);
        view.Move(new(1f, 0f));
        Assert.Equal(76.8f, view.GetPosition().X, 2);
    }

    [Fact]
    public void Who_looks_closely_for_long_is_noticed_once()
    {
        var noticed = new List<int>();
        view.SetZoomUpCallback(noticed.Add);
        view.SetScale(20f);
        var face = SVO.on_view_chara.m_chara_zoom_rect_mast_VOs[0].point_center;
        // Moves the centre of the first zoom area to the middle of the view: its distance from
        // 512, the picture's middle, is multiplied by the scale. An area centred at 500 would need
        // (512 - 500) * 20 = 240.
        view.SetPositionRaw(new((512 - face[0]) * 20f, (512 - face[1]) * 20f, 0f));
        view.OnPointerUp(new());
        // After 85 frames, not quite three seconds, nothing may be reported. The next 240 leave
        // ample time for a second report, so a list with a single 1 shows that it isn't repeated.
        Step(85);
        Assert.Empty(noticed);
        Step(240);
        Assert.Equal([1], noticed);
    }

    [Fact]
    public void Without_movement_she_is_there_at_once()
    {
        // With the step setting on, opening and closing are done within two frames and she is
        // fully clear at the end; with it off the test allows 20 frames for opening.
        SVO.m_EmoteStepUpdate = true;
        view.OpenRq();
        Step(2);
        Assert.True(view.IsOpen());
        view.CloseRq();
        Step(2);
        Assert.True(view.IsClose());
        Assert.Equal(0f, player.Color.A);

        SVO.m_EmoteStepUpdate = false;
        view.OpenRq();
        Step(20);
        Assert.True(view.IsOpen());
        Assert.Equal(1f, player.Color.A);
    }
}
