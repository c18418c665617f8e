using System.Globalization;
using System.Text;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Makes the figures of content/characters under the names that the game asks bundles for: a bundle holds what lies in its folder,
/// "character/c01001.bytes" all of "Assets/ExternalResources/character/c01001/".
/// </summary>
sealed class FigureMaker : IMaker
{
    const string Folder = "Assets/ExternalResources/";
    /// <summary>How large a toy stands on a field.</summary>
    internal const float Scale = 0.6f;

    /// <summary>From this size on a body is struck so often that a full red would hide what it does.</summary>
    const float LordSize = 2f;

    public string Code => "people";

    public IEnumerable<Piece> Plan(Sources sources) =>
        sources.Files("characters", "*.json").Select(file => new Piece(file[sources.Folder.Length..], [file], _ => Make(file), Audience.Server, Cost: 50));

    static IEnumerable<Made> Make(string file)
    {
        var figure = PeopleMaker.Make(file);
        return figure.Costume == "" ? Shade(figure) : Person(figure);
    }

    static IEnumerable<Made> Person(FigureFiles figure)
    {
        var id = figure.Id;
        var character = $"{Folder}character/{id}/";
        Made Picture(string name, string source) => Made.Of<Texture>(name, figure.Files[source]);

        foreach (var model in (string[])[id, id + "l"])
            yield return Toy($"{character}MiniChar/{model}", id, $"<BattleCharacterImageParam m_Light=\"{figure.Light}\"/>", " hueShare=\"0.5\"");
        yield return Made.Of<Figure>($"{character}MiniChar/{id}", figure.Files["mini.bytes"]);
        foreach (var face in (string[])["round", "hurt"])
            yield return Picture($"{character}CutIn/{face}", face + ".png");
        yield return Made.Of<Figure>($"{character}CutIn/fallen", Fallen(figure.Files["fallen.png"]));
        yield return Made.Of<Node>($"{character}CutIn/{id}_CutIn.prefab", Encoding.UTF8.GetBytes(
            $"""<object name="{id}"><BattleCharacterCutInParam m_BreakCutIn="#Fallen" m_CharacterIcon="{character}CutIn/round" m_CharacterBreakIcon="{character}CutIn/hurt" m_SwitchIcon="{character}CutIn/round" m_SwitchBreakIcon="{character}CutIn/hurt"/><object name="Fallen" scale="0.01"><Skeleton figure="{character}CutIn/fallen" animationName="fallen"/></object></object>"""));
        yield return Picture($"{character}icon/{id}.png", "icon.png");
        yield return Picture($"{character}Cutin/{id}.png", "cutin.png");
        yield return Picture($"{character}pose_image/{id}.png", "stand.png");
        yield return Picture($"{character}profile_image/c_profile_{id}.png", "bust.png");
        yield return Picture($"{character}profile_image/c_banner_text_{id}.png", "line.png");
        yield return Picture($"{character}product_image/{id}.png", "bust.png");
        yield return Picture($"{character}Char/{id}.png", "stand.png");
        yield return Picture($"{Folder}character_image/{id}/face_image/c_banner_{id[1..]}.png", "banner.png");
        foreach (var made in Wearer(character, id, figure))
            yield return made;
        foreach (var dressed in (FigureFiles[])[figure, .. figure.Outfits])
        {
            var folder = $"{Folder}costume/{dressed.Costume}/";
            yield return Made.Of<Texture>($"{folder}face_image/c_banner_{dressed.Costume}.png", dressed.Files["banner.png"]);
            foreach (var made in Wearer(folder, dressed.Costume, dressed))
                yield return made;
        }
    }

    /// <summary>
    /// The face of somebody whose lantern goes out: it slides into its band, flickers with the light, and is left in the dark.
    /// The cut-in begins it half a second late.
    /// </summary>
    static byte[] Fallen(byte[] picture)
    {
        const string face = "face", band = "band";
        const float tilt = 3f;
        var (width, height) = Stills.Sizes["fallen"];
        SkeletonKeys Light(SkeletonProperty colour, float last) =>
            new(face, colour, new(new(0f, 1f), new(0.72f, 1f), new(0.76f, last), new(0.84f, 0.95f), new(0.94f, last + 0.1f), new(1f, 0.8f), new(1.14f, last)));
        return FigureFile.Write(new SkeletonData
        {
            Name = face, UnitsPerPixel = 1f, Bones = [new(band, "", Rotation: tilt), new(face, band)],
            Slots = [new(face, face, face)], Regions = [new(face, 0, 0, width, height)],
            Skins = [new("default", [new(face, face, face, 0f, 0f, width, height)])],
            Animations =
            [
                new()
                {
                    Name = "fallen", Length = 1.5f,
                    Tracks =
                    [
                        new(face, SkeletonProperty.X,
                            new(new(0f, 420f), new(0.5f, 420f, KeyCurve.Out), new(0.64f, 20f), new(1.38f, -14f, KeyCurve.In), new(1.5f, -120f))),
                        new(face, SkeletonProperty.Alpha, new(new(0f, 0f), new(0.5f, 0f), new(0.58f, 1f), new(1.38f, 1f), new(1.48f, 0f))),
                        Light(SkeletonProperty.Red, 0.36f), Light(SkeletonProperty.Green, 0.34f), Light(SkeletonProperty.Blue, 0.58f),
                    ],
                },
            ],
        }, picture);
    }

    /// <summary>What is there for a person and for each of the clothes.</summary>
    static IEnumerable<Made> Wearer(string folder, string name, FigureFiles dressed)
    {
        yield return Made.Of<Texture>($"{folder}thumbnail/{name}.png", dressed.Files["clothes.png"]);
        yield return Made.Of<Texture>($"{folder}Bustup/{name}.png", dressed.Files["bust.png"]);
        // The data file only says that it is there: the picture is an asset of its own under the same name.
        yield return Made.Of<DataAsset>($"{folder}motion_image/{name}psb.bytes", Encoding.UTF8.GetBytes(name));
        yield return Made.Of<Illustration>($"{folder}motion_image/{name}psb.bytes", dressed.Files["illustration.bytes"]);
    }

    static IEnumerable<Made> Shade(FigureFiles figure)
    {
        var folder = $"{Folder}battle_Enemy/{figure.Id}/";
        yield return Made.Of<Figure>($"{folder}Image/{figure.Id}", figure.Files["mini.bytes"]);
        var size = figure.Size;
        // Whoever strikes a lord stands beside it, not in it, and is seen.
        var (sides, look) = size < LordSize
            ? ("", " hueShare=\"0.5\"")
            : (string.Create(CultureInfo.InvariantCulture, $" m_HomingOffsetXList=\"{-0.22f * size},{0.22f * size}\""), " hueShare=\"0.2\" setback=\"5.2\"");
        yield return Toy($"{folder}Image/{figure.Id}", figure.Id, string.Create(CultureInfo.InvariantCulture,
            $"""<BattleEnemyImageParam m_BodySize="{0.3f * size}" m_BodyHeight="{0.35f * size}" m_Height="{0.7f * size}" m_ShadowSize="{0.75f * size}" m_Weight="{3f * size}" m_MiniHpHeight="{0.85f * size + figure.Rise}"{sides}/>"""), look);
        yield return Made.Of<Texture>($"{folder}Icon/{figure.Id}.png", figure.Files["icon.png"]);
    }

    /// <summary>The template of a toy that stands and breathes, as large as it is on a field.</summary>
    static Made Toy(string path, string id, string measures, string look = "") => Made.Of<Node>(path + ".prefab",
        Encoding.UTF8.GetBytes(
            $"""<object name="{id}" scale="{Scale.ToString(CultureInfo.InvariantCulture)}">{measures}<Skeleton figure="{path[..path.LastIndexOf('/')]}/{id}" initialSkin="normal" loops="true" animationName="stand"{look}/></object>"""));
}
