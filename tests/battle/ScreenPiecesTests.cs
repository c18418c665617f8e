/*
 * Checks the effect that cuts the captured screen into pieces: where a slash divides it, how many
 * pieces a break makes, and that the field camera gets its layers back. A rig with a field and a
 * capture camera is put into the battle before the display is made.
 */
using System.Reflection;

namespace Tomoshibi.Tests.Battle;

public sealed class ScreenPiecesTests : Stage
{
    [Fact]
    public void Each_cut_lies_where_it_was_asked_for_and_the_field_comes_back()
    {
        using var battle = new SmallBattle();
        var rig = new Node("rig");
        var field = new Node("field", rig).Add<Camera>();
        var capture = new Node("capture", rig).Add<Camera>();
        var camera = rig.Add<BattleCamera>();
        SmallBattle.Set(camera, "m_ScreenCaptureCamera", capture);
        SmallBattle.Set(battle.Ctrl, "m_Camera", camera);
        var pieces = battle.AddDisplay(new Node("canvas").Add<Canvas>().Node).ScreenCaptureEffect;
        pieces.Init(true, false);

        // A new slash starts before the last one has run out. The layers have to come back as null
        // all the same, not as the UI that the earlier slash had set.
        for (var i = 0; i < 3; i++)
        {
            pieces.ResetSlash(0.5f, 0f, 0f, new(0f, 75f, 0f));
            Step();
            Assert.Equal(["UI"], field.Layers!);
            var cut = (List<BattleUIScreenCaptureEffect.MyPolygon>)typeof(BattleUIScreenCaptureEffect)
                .GetField("m_Poly", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(pieces)!;
            Assert.Equal(2, cut.Count);
            // The two pieces meet in one edge, at the height of 75 that was asked for.
            Assert.Equal([75f, 75f, 75f, 75f],
                [cut[0].vertexList[2].position.Y, cut[0].vertexList[3].position.Y, cut[1].vertexList[0].position.Y, cut[1].vertexList[1].position.Y],
                static (left, right) => MathF.Abs(left - right) < 0.1f);
        }
        Step(20);
        Assert.Null(field.Layers);
        Assert.False(pieces.Node.Active);

        // Hidden in the middle of it.
        pieces.ResetBreak(0.5f);
        Step(3);
        Assert.Equal(30, pieces.GetPolyCount());
        // No step follows, so hiding must itself give the layers back.
        pieces.Node.Active = false;
        Assert.Null(field.Layers);
    }
}
