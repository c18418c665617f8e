/*
 * Shows a looping series of sprites on a wired Image, timed by counted frames and not by seconds.
 * Awake builds the series once, from the sheet if there is one and otherwise from the list; Update
 * then only counts and swaps.
 */
namespace Tomoshibi;

/// <summary>A flip-book: the cells of a sheet, or a list of pictures, each for a few frames.</summary>
public sealed class SpriteAnimator : Component
{
    [Wired(Optional = true)] Texture? m_MultipleTexture;
    [Wired(Optional = true)] List<Sprite> m_AnimateSpriteList = [];
    [Wired] Image? m_Image;
    [Wired(Optional = true)] Vector2 SPRITE_SIZE = new(180f, 254f);
    [Wired(Optional = true)] int SPRITE_ROW_NUM = 3;
    [Wired(Optional = true)] int SPRITE_COLUMN_NUM = 5;
    [Wired(Optional = true)] int ANIMATION_PER_FLAME = 3;
    int m_ElapseTime;
    Sprite?[] m_AnimateSprites = [];

    protected override void Awake() => m_AnimateSprites = m_MultipleTexture is { } sheet ? Cut(sheet) : [.. m_AnimateSpriteList];

    /// <summary>Row by row from the sheet's lower left.</summary>
    Sprite?[] Cut(Texture sheet)
    {
        var cells = new Sprite?[SPRITE_ROW_NUM * SPRITE_COLUMN_NUM];
        // With 5 columns of 180 by 254, cell 7 is column 2 of row 1 and starts at (360, 254).
        for (var i = 0; i < cells.Length; i++)
            cells[i] = new(sheet, new(i % SPRITE_COLUMN_NUM * SPRITE_SIZE.X, i / SPRITE_COLUMN_NUM * SPRITE_SIZE.Y, SPRITE_SIZE.X, SPRITE_SIZE.Y));
        return cells;
    }

    protected override void Update()
    {
        if (m_AnimateSprites.Length == 0 || m_Image == null)
            return;
        m_ElapseTime++;
        // With 15 pictures of 3 frames each the counter runs from 0 to 44; at 45 it falls back to
        // 0, which shows the first picture again.
        if (m_ElapseTime / ANIMATION_PER_FLAME >= m_AnimateSprites.Length)
            m_ElapseTime = 0;
        if (m_ElapseTime % ANIMATION_PER_FLAME == 0)
            m_Image.Sprite = m_AnimateSprites[m_ElapseTime / ANIMATION_PER_FLAME];
    }

    protected override void OnDestroy()
    {
        m_AnimateSprites = [];
        m_AnimateSpriteList.Clear();
        MemUtil.SafeReleaseSprite(m_Image);
        m_MultipleTexture = null;
        m_Image = null;
    }
}
