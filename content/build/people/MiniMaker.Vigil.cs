/*
 * Adds the bones and pictures that only a shade of kind "vigil" has to the skeleton that Build has
 * begun. Bones come first, because each picture is placed by the joint of its bone. The skins come
 * last, since they copy pictures painted above them.
 */
namespace Tomoshibi.Content;

// Sitting, standing and from behind it is one figure, whose pictures change.
sealed partial class MiniMaker
{
    void BuildVigil(ShadeArt art)
    {
        Bone("dish", "body", (0, -24));
        foreach (var i in Enumerable.Range(0, 3))
            Bone("coat_" + i, "body", (0, -80));
        foreach (var i in Enumerable.Range(0, ShadeArt.Wheels))
            Bone("wheel_" + i, "top", ShadeArt.Wheel(i));

        Part("stems", "top", ShadeArt.Stems, lit: false);
        foreach (var i in Enumerable.Range(0, ShadeArt.Wheels))
            Part("wheel_" + i, "wheel_" + i, b => ShadeArt.Pinwheel(b, i), lit: false);
        // This adds a picture but no slot. The slot comes with the Part below, so the figure rests
        // seated, and a motion can put "upright" into the same slot.
        Picture("body", "upright", "body", art.Upright, false, "sway");
        Part("body", "body", art.Seated, lit: false, soft: "sway");
        foreach (var i in Enumerable.Range(0, 3))
            Part("coat_" + i, "coat_" + i, b => art.Loose(b, i), lit: false, soft: "sway");
        Choice("hood", "head", ("front", art.Hood), ("nape", art.Nape));
        Choice("eyes", "head", ("open", b => art.Embers(b, Gaze.Calm)), ("closed", b => art.Embers(b, Gaze.Sad)), ("hurt", b => art.Embers(b, Gaze.Stern)));
        Part("dish", "dish", ShadeArt.Dish, lit: false);
        Choice("flame", "dish", ("", null), ("lit", ShadeArt.Flame));
        Part("hand_left", "left", b => art.Hand(b, -1), lit: false);
        Choice("hand_right", "right", ("rest", b => art.Hand(b, 1)), ("palm", art.Palm));

        // It comes as "normal", its back to us: whatever its motions show, there is only the hood from behind, until it wears "turned".
        var nape = m_Pictures.Find(static picture => picture.Name == "nape")!;
        m_Skins[0].Pictures.Add(nape with { Name = "front" });
        // Zero width and height hide these slots in "normal" while their names stay valid.
        // "turned" is left empty, so that the default pictures show.
        m_Skins[0].Pictures.AddRange(m_Pictures.Where(static picture => picture.Slot is "eyes" or "dish" or "hand_left" or "hand_right")
            .Select(static picture => picture with { Width = 0, Height = 0 }));
        m_Skins.Add(new("turned", []));
    }
}
