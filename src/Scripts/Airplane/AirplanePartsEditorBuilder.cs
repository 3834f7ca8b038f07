/*
 * Shows authors an airplane for a chosen type and star count. It reads the matching step, gathers
 * the templates of parts and zones, waits until their models are built, and then copies, paints
 * and silences them one by one.
 */
namespace Quillmoor.Scripts;

/// <summary>For authors: an airplane in one of its looks, with its zones, outside the game. Nothing in it works.</summary>
public sealed class AirplanePartsEditorBuilder : Component
{
    [Authored]
    private eAirplaneType _airplane;

    [Authored]
    private int _stars;

    protected override void OnStart() => Run(BuildElements());

    private IEnumerator<Wait> BuildElements()
    {
        var content = Game.Current.Resources;
        var step = content.Get<AirplaneEvolutionConfig>($"{_airplane}/AirplaneEvolutionConfig")!.GetEvolutionPreset(_stars);
        var skin = content.Get<AirplaneConfig>($"{_airplane}/AirplaneConfig")!.AirplaneSkins[step.PaintLevel].material;
        // An airplane without this info simply gets no zones, while the two configs above must
        // exist.
        var facilities = content.Get<AirplaneFacilitiesInfo>($"{_airplane}/AirplaneFacilitiesInfo")?.Facilities ?? [];
        var paths = step
            .Parts.Select(preset => AirplaneTemplates.Part(_airplane, preset))
            .Concat(AirplaneTemplates.Zones(_airplane, facilities));
        // Paths without a template are left out.
        SceneObject[] templates = [.. paths.Select(content.Get<SceneObject>).OfType<SceneObject>()];
        yield return content.BuildModelsOf(templates);
        foreach (var copy in templates.Select(template => template.Copy(Transform)))
        {
            copy.Get<PartView>()?.Init(0);
            copy.Get<PartView>()?.SetupColor(skin, false);
            // Only components from this class's own assembly are switched off, inactive ones too;
            // those of other assemblies keep running.
            foreach (var logic in copy.AllBelow<Component>(inactive: true).Where(part => part.GetType().Assembly == GetType().Assembly))
                logic.Enabled = false;
        }
    }
}
