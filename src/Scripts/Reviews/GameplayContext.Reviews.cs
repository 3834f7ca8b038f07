/*
 * Registers the review and survey models and signals and links signals to commands; a prompt and a
 * built gate both run OpenRateUsPopupCommand.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindReviews()
    {
        Shared<RateUsModel>();
        Shared<SurveyModel>();
        Shared<ShowSurveyIconSignal>();
        Order<RateUsSignals.RateUsPromptSignal>().To<OpenRateUsPopupCommand>();
        Order<RateUsSignals.ShowNativeReviewPopupSignal>().To<OpenNativeRateUsPopupCommand>();
        On<GateBuildedSignal>().Pooled().To<OpenRateUsPopupCommand>();
    }
}
