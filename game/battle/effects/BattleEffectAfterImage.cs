/*
 * Leaves fading pictures of a figure behind it. Init moves the figure to a layer of the effect's
 * own camera, and MakeRing builds textures and pictures once for all later uses. Each Step puts
 * one picture of the ring at the figure's place, turns the camera to the next texture when due,
 * and lets Show decide by age what is seen. m_Frame drives all of this. After SetEnd the ring runs
 * out, and Leave gives the figure its old layer back.
 */
namespace Tomoshibi;

/// <summary>
/// Copies of somebody that stay behind and fade, as long as a buff lasts. An own camera draws the figure into a few textures in turn; a ring of
/// pictures is left where it was, and only those of certain ages are shown.
/// </summary>
public sealed class BattleEffectAfterImage : BattleEffectBase
{
    const int NotEnding = -1;
    /// <summary>Just behind the figure.</summary>
    const float Behind = 0.125f;
    const float OldestShare = 0.25f;

    [Wired] Camera m_Camera = null!;
    [Wired] Material m_MaterialBase = null!;
    [Wired] Node m_PolyBase = null!;
    [Wired(Optional = true)] int m_AfterImageNum = 2, m_PolyViewStep = 4, m_TextureUpdateStep = 2;
    [Wired] Vector2 m_TextureSize;
    [Wired(Optional = true)] Color m_Color = Color.White;

    int m_TextureUpdateStepCount, m_Frame, m_DelayFrame, m_EndStartFrame = NotEnding;
    RenderTexture[] m_RemderTexture = [];
    Material[] m_Materials = [];
    Node[] m_Polys = [];
    BattleCharacterBase? m_Parent;
    string m_ParentOldLayer = "";
    static int s_Rings;

    public BattleCharacterBase? Parent => m_Parent;
    /// <summary>
    /// With 2 images, a view step of 4 and a texture step of 2 there are 2 * 4 / 2 + 1 = 5 textures
    /// and 10 pictures. The extra texture keeps the oldest image, of age 8, from being drawn over
    /// while it is still shown.
    /// </summary>
    int TextureNum => m_AfterImageNum * m_PolyViewStep / m_TextureUpdateStep + 1;
    int PolyNum => m_TextureUpdateStep * TextureNum;
    bool IsEnding => m_EndStartFrame > NotEnding;

    /// <summary>
    /// One full round after the end has begun, the last picture left before it has aged out.
    /// </summary>
    public override bool IsEnd => IsEnding && m_Frame - m_EndStartFrame >= PolyNum;

    public void Init(BattleCharacterBase parent, Action<BattleEffectBase>? onComplete)
    {
        // Must come before the layer is read below: if the same figure is taken again, it would
        // still be on the effect's layer, and that would be remembered as its old one.
        Leave();
        Init(onComplete);
        m_Parent = parent;
        if (parent.Anim != null)
            m_ParentOldLayer = parent.Anim.Node.Layer;
        if (m_Polys.Length == 0)
            MakeRing();
        // Only now, as MakeRing gives the camera its layer.
        PutFigureOn(m_Camera.Layers![0]);
        m_Camera.Target = m_RemderTexture[0];
        (m_TextureUpdateStepCount, m_Frame, m_DelayFrame, m_EndStartFrame) = (0, 0, 0, NotEnding);
        m_IsInit = true;
    }

    void PutFigureOn(string layer)
    {
        // The first Init calls Leave before there is any figure.
        if (m_Parent == null)
            return;
        foreach (var figure in (Skeleton?[])[m_Parent.Anim, m_Parent.EffectAnim])
            if (figure != null)
                figure.Node.Layer = layer;
    }

    void MakeRing()
    {
        // Whoever runs beside him has a trail of his own.
        m_Camera.Layers = [$"AfterImage{++s_Rings}"];
        m_RemderTexture = [.. Enumerable.Range(0, TextureNum).Select(_ => new RenderTexture((int)m_TextureSize.X, (int)m_TextureSize.Y))];
        // Neighbours share a texture: with a step of 2, pictures 0 and 1 show texture 0, pictures
        // 2 and 3 texture 1.
        m_Materials = [.. Enumerable.Range(0, PolyNum).Select(i => new Material(m_MaterialBase) { MainTexture = m_RemderTexture[i / m_TextureUpdateStep] })];
        m_Polys = [.. m_Materials.Select(material =>
        {
            // Hung on the common effect parent, so that a picture stays where it was left when the
            // figure moves on.
            var picture = Node.Copy(m_PolyBase, SQ_BattleCtrl.Instance!.EffectParent);
            picture.Get<MeshRenderer>()!.Materials.Add(material);
            picture.Active = false;
            return picture;
        })];
    }

    protected override void Step()
    {
        if (!m_IsInit)
            return;
        if (m_DelayFrame > 0)
        {
            m_DelayFrame--;
            return;
        }
        base.Step();
        if (IsEnd || m_Parent == null)
            return;
        if (m_TextureUpdateStepCount < 1)
        {
            m_TextureUpdateStepCount = m_TextureUpdateStep - 1;
            m_Camera.Target = m_RemderTexture[m_Frame / m_TextureUpdateStep % TextureNum];
        }
        else
            m_TextureUpdateStepCount--;
        m_Polys[m_Frame % PolyNum].Position = PlaceNow;
        // Until the first round is full, only places already used are looked at. This also keeps
        // the age in Show from going below 0.
        for (var i = 0; i < PolyNum && i <= m_Frame; i++)
            Show(i);
        m_Frame++;
    }

    Vector3 PlaceNow => m_Parent!.Node.Position + new Vector3(0f, 0f, Behind);

    void Show(int i)
    {
        var age = (m_Frame - i) % PolyNum;
        // Age 0 lies on the figure itself and is skipped; with a view step of 4, ages 4 and 8 are
        // seen. While ending, pictures left after the end began are hidden and older ones go on
        // fading.
        var isShown = !(IsEnding && m_Frame - m_EndStartFrame > age) && age > 0 && age % m_PolyViewStep == 0;
        m_Polys[i].Active = isShown;
        // Of 10 pictures, age 4 gets 0.6 * 0.75 + 0.25 = 0.7 of the colour's alpha and age 8 gets
        // 0.4.
        if (isShown)
            m_Materials[i].Color = m_Color.WithAlpha(m_Color.A * ((1f - (float)age / PolyNum) * (1f - OldestShare) + OldestShare));
    }

    public override void SetEnd()
    {
        // A second call must not put the end off.
        if (!IsEnding)
            m_EndStartFrame = m_Frame;
    }

    public override void OnSwitchIn()
    {
        // Gathers the pictures at the figure's present place, so that none turns up where it was
        // before the switch.
        if (m_Parent != null)
            foreach (var picture in m_Polys)
                picture.Position = m_Parent.Node.Position;
    }

    public override void OnSwitchOut()
    {
        HideAll();
        // An ending effect is completed at once instead of waiting for its round. Otherwise the
        // count starts again at 0 after one skipped frame, so old pictures stay hidden until they
        // are placed anew.
        if (IsEnding)
            CompleteEffect();
        else
            (m_DelayFrame, m_Frame, m_TextureUpdateStepCount) = (1, 0, 0);
    }

    /// <summary>Hidden, it moves nothing any more, and its pictures lie outside of it.</summary>
    public override void ShowEffect(bool isShow)
    {
        base.ShowEffect(isShow);
        if (isShow)
            OnSwitchIn();
        else
            OnSwitchOut();
    }

    void HideAll()
    {
        foreach (var picture in m_Polys)
            if (picture != null)
                picture.Active = false;
    }

    public override void DestroySelf(bool fromComplete)
    {
        // The figure gets its layer back before the effect goes.
        Leave();
        base.DestroySelf(fromComplete);
    }

    void Leave()
    {
        // Needs m_Parent, which is therefore cleared last.
        PutFigureOn(m_ParentOldLayer);
        HideAll();
        m_Parent = null;
    }

    /// <summary>The pictures lie outside of it.</summary>
    protected override void OnDestroy()
    {
        foreach (var picture in m_Polys)
            if (picture != null)
                Destroy(picture);
        (m_Polys, m_Materials, m_RemderTexture) = ([], [], []);
        base.OnDestroy();
    }
}
