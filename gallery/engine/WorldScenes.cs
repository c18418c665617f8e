/*
 * Builds four scenes of things in the world: meshes, several cameras, lines and rays. Village sets
 * up ground, nine houses and eight lanterns for the first two, and Eye adds a tilted camera with
 * depth to look at them. The houses come from the OBJ text in Cube, with textures drawn by Wall
 * and Roof. Lines and Rays take their camera from Build.Camera instead.
 */
namespace Tomoshibi.Gallery;

static class WorldScenes
{
    /// <summary>
    /// Four walls without a floor, two gables, and two roof slopes that overhang them. Faces name
    /// position/texture point, counted from 1 in the order of the lines, so a vertex put in the
    /// middle shifts the numbers after it. Three extra numbers on a v line are a colour. The groups
    /// wall and roof stand in the order in which Village adds the materials.
    /// </summary>
    const string Cube = """
        v -1 0 -1
        v 1 0 -1
        v 1 0 1
        v -1 0 1
        v -1 2 -1 0.6 0.6 0.8
        v 1 2 -1 0.6 0.6 0.8
        v 1 2 1
        v -1 2 1
        v 0 3.2 -1.2
        v 0 3.2 1.2
        v -1.3 1.8 -1.2
        v 1.3 1.8 -1.2
        v 1.3 1.8 1.2
        v -1.3 1.8 1.2
        vt 0 0
        vt 1 0
        vt 1 1
        vt 0 1
        usemtl wall
        f 4/1 3/2 7/3 8/4
        f 2/1 1/2 5/3 6/4
        f 1/1 4/2 8/3 5/4
        f 3/1 2/2 6/3 7/4
        f 8/4 7/3 10/1
        f 5/4 6/3 9/1
        usemtl roof
        f 14/1 10/4 9/3 11/2
        f 13/1 12/2 9/3 10/4
        """;

    /// <summary>
    /// A wall face takes the whole texture, so the one window drawn here appears once on each wall.
    /// </summary>
    static Material Wall() => new(Shader.Find("Unlit/Texture")!)
    {
        MainTexture = Sketch.Draw(64, 64, canvas =>
        {
            canvas.Fill("M0 0H64V64H0Z", "#EFDDB8 #A98A5C");
            canvas.Fill("M18 16H46V46H18Z", "#FFDF8E");
            canvas.Line("M18 16H46V46H18Z M32 16V46 M18 31H46", "#6B4226", 3);
        }, 4f).Texture,
    };

    static Material Roof() => new(Shader.Find("Unlit/Texture")!)
    {
        MainTexture = Sketch.Draw(64, 64, canvas =>
        {
            canvas.Fill("M0 0H64V64H0Z", "#2C375F #182041");
            for (var i = 0; i < 8; i++)
                canvas.Line($"M0 {i * 8}H64", "#4A5A9A", 1.5f);
        }, 4f).Texture,
    };

    static Node Village()
    {
        var village = new Node("Village");
        var ground = new Node("Ground", village).Add<MeshRenderer>();
        ground.Mesh = Mesh.Quad(60, 60);
        ground.Materials.Add(new(Shader.Find("Unlit/Color")!) { Color = Color.FromBytes(0x20, 0x29, 0x4F) });
        // The quad stands upright until this turn lays it flat.
        ground.Node.LocalEulerAngles = new(90, 0, 0);
        var house = Mesh.FromObj(Cube);
        var (wall, roof) = (Wall(), Roof());
        for (var i = 0; i < 9; i++)
        {
            var renderer = new Node("House", village).Add<MeshRenderer>();
            renderer.Mesh = house;
            renderer.Materials.AddRange([wall, roof]);
            // Three columns 5 apart and three rows 6 apart: house 5 stands at 5, 0, 6, turned by
            // 175 degrees. Mesh and materials are shared by all nine.
            renderer.Node.LocalPosition = new((i % 3 - 1) * 5f, 0, i / 3 * 6f);
            renderer.Node.LocalEulerAngles = new(0, i * 35f, 0);
        }
        var lantern = Sketch.Draw(80, 110, canvas =>
        {
            canvas.Glow(40, 55, 40);
            canvas.Fill("M24 40 Q40 30 56 40 L60 72 Q40 84 20 72Z", Sketch.Ember);
        });
        for (var i = 0; i < 8; i++)
        {
            var sprite = new Node("Lantern", village).Add<SpriteRenderer>();
            sprite.Sprite = lantern;
            // The picture is 80 by 110 units, so this makes it 1.6 by 2.2, beside houses 3.2 high.
            sprite.Node.LocalScale = new(0.02f);
            // The lanterns run slantwise from z -2.5 to 10.1, through the rows of houses, so depth
            // decides which of them are covered.
            sprite.Node.LocalPosition = new(-7f + i * 2f, 1.5f + i % 2 * 0.4f, -2.5f + i * 1.8f);
        }
        return village;
    }

    /// <summary>
    /// Stands at z -12, in front of the village, and tilts down by 18 degrees. Callers adjust the
    /// returned camera to give it a part of the screen or a texture.
    /// </summary>
    static Camera Eye(float x, float height, float turn)
    {
        var camera = new Node("Eye").Add<Camera>();
        camera.IsFlat = false;
        camera.FieldOfView = 45;
        camera.Background = Color.FromBytes(0x10, 0x14, 0x2B);
        camera.Node.LocalPosition = new(x, height, -12);
        camera.Node.LocalEulerAngles = new(18, turn, 0);
        return camera;
    }

    /// <summary>Meshes from OBJ text that hide each other by depth, with sprites among them.</summary>
    [GalleryScene]
    static void Meshes()
    {
        Village();
        Eye(0, 6, 0);
    }

    /// <summary>Two cameras beside each other, and one that draws into a texture on a canvas.</summary>
    [GalleryScene]
    static void Cameras()
    {
        Village();
        // View is given in shares of the screen: the left half here, the right half next. The two
        // cameras stand 6 to either side and turn inward.
        Eye(-6, 6, 25).View = new(0, 0, 0.5f, 1);
        Eye(6, 9, -25).View = new(0.5f, 0, 0.5f, 1);
        var small = Eye(0, 4, 0);
        // 480 by 320 has the same shape as the 360 by 240 screen below, 3 to 2, so the picture is
        // not distorted.
        small.Target = new RenderTexture(480, 320);
        small.Background = Color.FromBytes(0x6B, 0x4C, 0x7D);
        var canvas = Build.Canvas();
        Build.Image(canvas, null, 0, -200, 376, 256).Color = Color.FromBytes(0xFF, 0xDF, 0x8E);
        Build.Place(canvas, "Screen", 0, -200, 360, 240).Add<RawImage>().Source = small.Target;
    }

    /// <summary>Bands through many points, in a flat view and in depth.</summary>
    [GalleryScene]
    static void Lines()
    {
        var camera = Build.Camera();
        camera.Background = Color.FromBytes(0x10, 0x14, 0x2B);
        for (var i = 0; i < 5; i++)
        {
            var line = new Node("Line").Add<LineRenderer>();
            // 41 points from -600 to 600, and the lower a line lies, the faster it waves. The
            // first line widens from 4 to 24, the last narrows from 20 to 8.
            for (var j = 0; j <= 40; j++)
                line.Points.Add(new(-600 + j * 30, 220 - i * 110 + MathF.Sin(j * (0.2f + i * 0.15f)) * 40, 0));
            (line.StartWidth, line.EndWidth) = (4 + i * 4, 24 - i * 4);
            (line.StartColor, line.EndColor) = (Color.FromBytes(0xFF, 0xDF, 0x8E), Color.FromBytes(0xC9, 0x3A, 0x2B, 40));
            line.Material = i % 2 == 0 ? null : Material.Find("Blend/Add");
        }
        var corner = new Node("Corner").Add<LineRenderer>();
        corner.Points.AddRange([new(-500, -320, 0), new(-300, -320, 0), new(-300, -230, 0), new(0, -230, 0), new(100, -320, 0), new(500, -250, 0)]);
        (corner.StartWidth, corner.EndWidth) = (14, 14);
        corner.Color = Color.FromBytes(0x8B, 0xE3, 0xB4);
    }

    /// <summary>Rays that end at the first box or rod on their way.</summary>
    [GalleryScene]
    static void Rays()
    {
        Build.Camera().Background = Color.FromBytes(0x10, 0x14, 0x2B);
        var box = Sketch.Draw(100, 100, canvas => canvas.Fill("M0 0H100V100H0Z", Sketch.Ember));
        var rod = Sketch.Draw(60, 160, canvas => canvas.Fill("M30 0 A30 30 0 0 1 60 30 V130 A30 30 0 0 1 0 130 V30 A30 30 0 0 1 30 0Z", "#8BE3B4 #2E9A6D"));
        for (var i = 0; i < 8; i++)
        {
            var turn = i * MathF.Tau / 8;
            var shape = new Node("Shape").Add<SpriteRenderer>();
            shape.Sprite = i % 2 == 0 ? box : rod;
            shape.Node.LocalPosition = new(MathF.Cos(turn) * 420, MathF.Sin(turn) * 230, 0);
            shape.Node.LocalEulerAngles = new(0, 0, i * 25);
            // The colliders repeat the drawn sizes, so rays end at the visible edge. The rod's 160
            // includes its round ends: 100 straight plus twice 30.
            if (i % 2 == 0)
                shape.Node.Add<BoxCollider>().Size = new(100, 100, 100);
            else
                (shape.Node.Add<CapsuleCollider>().Radius, shape.Node.Get<CapsuleCollider>()!.Height) = (30, 160);
        }
        // Runs after the shapes are built, since a ray can only meet colliders that exist. The 90
        // rays lie 4 degrees apart.
        for (var i = 0; i < 90; i++)
        {
            var turn = i * MathF.Tau / 90;
            var direction = new Vector3(MathF.Cos(turn), MathF.Sin(turn), 0);
            // Without a collider on the way the result is null and the ray gets 900, which also
            // marks a miss for the end colour below. Length counts from the centre, though the
            // line is drawn from 40 on.
            var length = Collider.Cast(Vector3.Zero, direction)?.Hit(Vector3.Zero, direction) ?? 900f;
            var ray = new Node("Ray").Add<LineRenderer>();
            ray.Points.AddRange([direction * 40, direction * length]);
            (ray.StartWidth, ray.EndWidth, ray.StartColor) = (3, 3, Color.FromBytes(0xFF, 0xDF, 0x8E));
            ray.EndColor = length < 900f ? Color.White : ray.StartColor.WithAlpha(0.1f);
        }
    }
}
