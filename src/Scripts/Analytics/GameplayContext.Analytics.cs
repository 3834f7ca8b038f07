/*
 * Binds the analytics model as shared, and rebinds the progress metadata interface to one
 * cross-context provider.
 */
namespace Quillmoor.Scripts;

using global::Framework.DataPlatform.Setup;

public sealed partial class GameplayContext
{
    private void BindAnalytics()
    {
        Shared<AnalyticsModel>();
        InjectionBinder.Rebind<IProgressMetadataProvider>().To<ProgressMetadataProvider>().ToSingleton().CrossContext();
    }
}
