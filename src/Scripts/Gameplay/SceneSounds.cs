namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Models;

/// <summary>What changes for the ear from one scene to the next.</summary>
public static class SceneSounds
{
    private static readonly Sounds[] OfPlaces = [Sounds.Landing, Sounds.PilotWarning, Sounds.AirportConstructed, Sounds.AirportEvolution];

    /// <param name="keepsMusic">The music of the headquarters goes on during flights.</param>
    public static void Change(SoundServicesModel sounds, eSceneType from, eSceneType to, bool keepsMusic)
    {
        foreach (var sound in OfPlaces)
            sounds.StopSound(sound);
        if (IsOnRunway(to))
        {
            sounds.StopMusic();
            if (to == eSceneType.Landing)
                sounds.PlaySound(Sounds.Landing);
        }
        else if (!keepsMusic && to == eSceneType.FlightPhase)
            sounds.PlayMusic(Music.FlightAmbience);
        else if (from == to || IsOnRunway(from) || !keepsMusic && from == eSceneType.FlightPhase)
            sounds.PlayMusic(Music.HQAmbiance);
    }

    private static bool IsOnRunway(eSceneType scene) => scene is eSceneType.TakeOff or eSceneType.Landing;
}
