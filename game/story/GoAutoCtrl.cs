/*
 * Adds a speaker picture and a turning part to the mark of GoNextCtrl, which keeps the opening and
 * closing.
 */
namespace Tomoshibi;

/// <summary>A mark for the next page that also tells who speaks.</summary>
public sealed class GoAutoCtrl : GoNextCtrl
{
    public const int IMAGE_CHARA_TALK = 0, IMAGE_PLAYER_TALK = 1, IMAGE_TOGAKI = 2;
    const float DEGREES_A_CALL = 10f;

    [Wired] Node m_gobj = null!;
    [Wired] Image m_Image = null!;
    [Wired] Sprite?[] m_sprites = [];

    /// <summary>
    /// The IMAGE_ constants are indexes into m_sprites, so its order must follow them.
    /// </summary>
    public void SwitchImage(int id) => m_Image.Sprite = m_sprites[id];
    /// <summary>
    /// A full turn takes 36 calls, so its speed depends on how often the owner calls.
    /// </summary>
    public void mfUpdateObject() => m_gobj.LocalEulerAngles += new Vector3(0f, 0f, DEGREES_A_CALL);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_Image.Sprite = null;
        m_sprites = [];
    }
}
