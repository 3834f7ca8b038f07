/*
 * Opens the rating popup; the null version only warns and shows nothing.
 */
namespace Core.Api.TessalySDK.Rate;

using static Core.Api.Injection.NullObject;

public interface IRateService
{
    void ShowRatePopup();
}

public sealed class NullRateService : IRateService
{
    public void ShowRatePopup() => Warn(this);
}
