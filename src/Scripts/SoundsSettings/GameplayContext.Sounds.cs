/*
 * Registers SoundServicesModel with the context, for the classes that inject it.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindSounds()
    {
        Shared<SoundServicesModel>();
    }
}
