using System.Collections;
using static Tomoshibi.SQ_GachaRenditionCtrl;

namespace Tomoshibi;

/// <summary>Whoever comes for the first time introduces himself, and whoever has risen in rank is shown with it.</summary>
public sealed class RenditionPeople(SceneModes<MODE> mode, StagedDraw draw, GachaRenditionCtrl stage, Node layer)
{
    /// <summary>The white of the stage lasts until that of the dialog is there.</summary>
    const float FlashTime = 0.15f, FadeTime = 0.3f;

    readonly CharaRenditions renditions = new(layer);

    /// <summary>Still in the white of the flash. The toy stands there when the dialog has gone.</summary>
    public void LoadNewCharaEntryDialog()
    {
        mode.Change(MODE.NEW_CHARA_ENTRY_LOOP);
        stage.GetGachaRenditionSkipButton().Node.Active = false;
        stage.RenditionSummonZoomOutRq();
        stage.CreateRenditionItems(draw.m_GachaResultResponseVO, draw.m_RewardIndex);
        stage.PrizeNameFadeOutRq();
        draw.Run(Show(renditions.Meet((CharaRewardVO)draw.Prize!, () =>
        {
            stage.PlaySakuraEffect();
            draw.After(FlashTime, () => stage.FadeRq(true, FadeTime, null, false));
        }), MODE.NEW_CHARA_ENTRY_WAIT_INIT));
    }

    public void LoadCharaRankUpDialog()
    {
        mode.Change(MODE.CHARA_RANK_UP_LOOP);
        stage.GetGachaRenditionNextButton().Node.Active = stage.GetGachaRenditionSkipButton().Node.Active = false;
        stage.PrizeNameFadeOutRq();
        draw.Run(Show(renditions.Show([(CharaRewardVO)draw.Prize!]), MODE.CHARA_RANK_UP_WAIT_INIT));
    }

    IEnumerator Show(IEnumerator dialog, MODE next)
    {
        yield return dialog;
        mode.Change(next);
    }

    public void ShowName(MODE next)
    {
        stage.PrizeNameFadeInRq();
        mode.Change(next);
    }

    /// <summary>After a skip: all who have not been seen yet. Copies have their place in the list.</summary>
    public void SelectCharaSituationOrder(Action then)
    {
        mode.Change(MODE.NEW_CHARA_ENTRY_LOOP);
        var people = draw.Prizes.Skip(draw.m_RewardIndex).OfType<CharaRewardVO>().Where(static person => person.isNew || person.isLimitOver).ToList();
        draw.m_RewardIndex = draw.Prizes.Count;
        draw.Run(Meet());

        IEnumerator Meet()
        {
            yield return renditions.Show(people);
            then();
        }
    }
}
