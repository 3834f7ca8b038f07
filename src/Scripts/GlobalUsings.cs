// What nearly every feature speaks of.
global using Container;
global using Core.Api.WindowsManager;
global using Core.Api.WindowsManager.BaseWindow;
global using Core.Api.WindowsManager.Options;
global using Core.Api.WindowsManager.Signals;
global using Quillmoor.Scripts.Airplane;
global using Quillmoor.Scripts.Airplane.SaveData;
global using Quillmoor.Scripts.Analytics;
global using Quillmoor.Scripts.Config;
global using Quillmoor.Scripts.Factories;
global using Quillmoor.Scripts.GameSaves;
global using Quillmoor.Scripts.Gates;
global using Quillmoor.Scripts.Missions.MissionStrategy.Api;
global using Quillmoor.Scripts.Models;
global using Quillmoor.Scripts.Services.UpgradesService;
global using Quillmoor.Scripts.UI.Gates;
global using TessalyCore.WindowsManager;
