@echo off
setlocal
cd /d "%~dp0"
if "%~1"=="--help" type app\help.txt & exit /b
set DOTNET_NOLOGO=1& set DOTNET_CLI_TELEMETRY_OPTOUT=1& set DOTNET_GENERATE_ASPNET_CERTIFICATE=false& set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
where /q dotnet || (echo The .NET SDK 10 is missing: https://dotnet.microsoft.com/download & exit /b 1)
set detail=quiet
rem The first time it tells how far it is.
if not exist artifacts\content\assets.txt (
  echo The game is built before its first start. This takes less than a minute with eight cores and about two with two.
  set detail=minimal
)
dotnet build app -c Release -v %detail% -nologo -graph -nodeReuse:false || exit /b 1
dotnet exec artifacts\bin\app\release\Tomoshibi.dll %*
