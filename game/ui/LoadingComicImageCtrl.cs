/*
 * Reports comic images as finished at all times, whatever list it is given.
 */
namespace Tomoshibi;

public partial class LoadingComicImageCtrl : Component
{
    public List<string> ErrorUrlList { get; } = [];
    public bool FinishLoadingComicImage => true;

    public void SetComicImageInfoList(List<WebAssetImageVO> webAssetImageVOList) { }
}
