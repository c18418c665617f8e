/*
 * Fades between two stacked images. mfSetImage puts a new picture into image 1 and picks a fade,
 * mfFadeTask moves it on with every Update, and Settle hands the finished picture to image 0.
 * Between fades image 0 therefore holds the picture that is seen, and the visibility checks look
 * only at that one.
 */
namespace Tomoshibi;

/// <summary>A drawn person; a new picture comes in over the old one before that goes.</summary>
public sealed class AdventureCrossImage : Component
{
    public enum enFadeMode { eNone, eCrossFade_Step01, eCrossFade_Step02, eFadeIn }

    /// <summary>
    /// Added per Update, not per second, so the length of a fade depends on the frame rate.
    /// </summary>
    const float _fFadeAdd = 0.5f, _fFadeSub = 0.25f;

    /// <summary>The picture that is seen, and the one that comes.</summary>
    [Wired] Image[] m_Images = [];
    enFadeMode _eFadeMode;
    float _fAlpha = 1f;
    readonly bool[] _tIsRegist = new bool[2];

    public void mfSetPosition(Vector2 sPos) => Node.LocalPosition = new(sPos, 0f);
    /// <summary>
    /// Still false during a first fade-in, because image 0 is filled only when that settles.
    /// </summary>
    public bool mfIsDisp() => m_Images[0].Node.Active;
    public bool mfIsFade() => _eFadeMode != enFadeMode.eNone;

    protected override void Update() => mfFadeTask();

    public void mfSetImage(Sprite sSprTmp, bool tIsQuick)
    {
        if (tIsQuick)
        {
            Put(0, sSprTmp, 1f);
            _eFadeMode = enFadeMode.eNone;
            return;
        }
        // With somebody visible the old picture stays until the new one is opaque; otherwise the
        // new one just fades in.
        _eFadeMode = mfIsDisp() ? enFadeMode.eCrossFade_Step01 : enFadeMode.eFadeIn;
        Put(1, sSprTmp, 0f);
        _fAlpha = 0f;
    }

    void Put(int index, Sprite? sprite, float alpha)
    {
        m_Images[index].Node.Active = true;
        m_Images[index].Sprite = sprite;
        m_Images[index].Color = Color.White.WithAlpha(alpha);
        // Without a sprite the image keeps its last size.
        if (sprite is not null)
            m_Images[index].Node.SizeDelta = sprite.Size;
        _tIsRegist[index] = true;
    }

    public void mfFadeTask()
    {
        switch (_eFadeMode)
        {
            case enFadeMode.eCrossFade_Step01:
                _fAlpha += _fFadeAdd;
                m_Images[1].Color = Color.White.WithAlpha(Math.Min(_fAlpha, 1f));
                if (_fAlpha < 1f)
                    break;
                _eFadeMode = enFadeMode.eCrossFade_Step02;
                _fAlpha = 1f;
                // Goes on in the same update. A cross fade takes five: new at 0.5, new at 1 with
                // old at 0.75, old at 0.5, old at 0.25, then Settle.
                goto case enFadeMode.eCrossFade_Step02;
            case enFadeMode.eCrossFade_Step02:
                _fAlpha -= _fFadeSub;
                if (_fAlpha > 0f)
                    m_Images[0].Color = Color.White.WithAlpha(_fAlpha);
                else
                    Settle();
                break;
            case enFadeMode.eFadeIn:
                // Reaches 1 on the fourth update, at 0.25 a step.
                _fAlpha += _fFadeSub;
                if (_fAlpha < 1f)
                    m_Images[1].Color = Color.White.WithAlpha(_fAlpha);
                else
                    Settle();
                break;
        }
    }

    void Settle()
    {
        // Image 0 gets the picture before image 1 is hidden, so no frame is left empty.
        Put(0, m_Images[1].Sprite, 1f);
        m_Images[1].Node.Active = false;
        m_Images[1].Sprite = null;
        m_Images[1].Color = Color.White;
        (_eFadeMode, _fAlpha) = (enFadeMode.eNone, 1f);
    }

    /// <summary>Only somebody who was there can come back.</summary>
    public void mfSetDisp(bool tGoDisp)
    {
        if (tGoDisp && !_tIsRegist[0])
            return;
        m_Images[0].Node.Active = tGoDisp;
        m_Images[0].Color = Color.White.WithAlpha(tGoDisp ? 1f : 0f);
    }

    public void mfClear()
    {
        foreach (var image in m_Images)
        {
            image.Node.Active = false;
            image.Sprite = null;
            image.Color = Color.White;
        }
        // Forgetting the pictures makes mfSetDisp(true) do nothing until image 0 is filled again.
        Array.Clear(_tIsRegist);
        (_eFadeMode, _fAlpha) = (enFadeMode.eNone, 1f);
    }
}
